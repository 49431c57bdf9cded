import { compareInTurn, type Measure } from './measure.ts';
import { timeToPaint } from './openedBook.ts';
import { withLargeBook } from './reader.ts';

const QUESTIONS = Array.from({ length: 2000 }, (_, place) => ({
  questionId: `q${place}`,
  pageId: `p${1 + (place % 1000)}`,
  question_stem: 'What does every wave carry from one place to another?',
  options: ['energy', 'the medium', 'air', 'warmth'].map((distractor, id) => ({
    id: `${place}-${id}`,
    distractor,
    correct_choice: id === 0 ? 'Yes' : 'No',
  })),
}));

export const openWithQuestions: Measure = {
  name: 'questions',
  what: 'click on a book with 2,000 questions to its first painted page / on the same book without any',
  aim: 1.1,
  run: () =>
    withLargeBook(async (page) => {
      let isAsked = false;
      await page.route(/\/books\/[^/]+\/questions$/, (route) =>
        route.fulfill({ json: isAsked ? [{ chapterId: 'p1', questions: QUESTIONS }] : [] }),
      );
      const open = (withQuestions: boolean) => async () => {
        isAsked = withQuestions;
        await page.goto('http://velmora.localhost/home', { waitUntil: 'networkidle' });
        return timeToPaint(page, /^Read Waves/);
      };
      // What the browser keeps is there before the first that counts.
      await open(true)();
      return compareInTurn(9, open(true), open(false));
    }),
};
