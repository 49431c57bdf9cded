import { VelmoraTheme } from '@velmora/framework/theme';
import { createRoot } from 'react-dom/client';
import { IntlProvider } from 'react-intl';

import { AssignmentForm } from '../../ui/assignments/src/authoring/form/AssignmentForm.tsx';
import en from '../../ui/assignments/src/authoring/texts/en.json';

const IN_CHAPTER = 20;
const TIMES = 20;

function makeBook(sections: number) {
  const chapters = Array.from({ length: sections / IN_CHAPTER }, (_, chapter) => ({
    id: `c${chapter}`,
    title: `${chapter + 1} Chapter`,
    type: 'chapter',
    children: Array.from({ length: IN_CHAPTER }, (_row, section) => ({
      id: `c${chapter}s${section}`,
      title: `${chapter + 1}.${section + 1} Section`,
      type: 'section',
    })),
  }));
  const questions = chapters.map(({ id, children }) => ({
    chapterId: id,
    questions: children.map((section) => ({ pageId: section.id })),
  }));
  return { chapters, questions };
}

/** Shows the form for a while. */
async function withForm(sections: number, work: (place: HTMLElement) => Promise<number>): Promise<number> {
  const { chapters, questions } = makeBook(sections);
  const place = document.body.appendChild(document.createElement('main'));
  const root = createRoot(place);
  root.render(
    <IntlProvider locale="en">
      <VelmoraTheme colorScheme="light">
        <AssignmentForm
          mode="edit"
          textInfo={en}
          tocData={chapters}
          chapterMcqMapping={questions}
          existingAssignments={[{ textbookCoverage: { pages: ['c0s1'] } }]}
          initialValues={{ chapters: ['c0s0'], dueDate: '2126-03-09' }}
          actions={[{ text: 'Save', callback: () => {} }]}
        />
      </VelmoraTheme>
    </IntlProvider>,
  );
  while (!place.querySelector('#assignment-form-assignment-name')) await settle();
  await settle();
  const time = await work(place);
  root.unmount();
  place.remove();
  return time;
}

/** Until the page has drawn what came of an event, without waiting for the screen. */
async function settle(): Promise<void> {
  await new Promise((resolve) => setTimeout(resolve));
  document.body.getBoundingClientRect();
}

async function timeOfTimes(act: (time: number) => void): Promise<number> {
  const start = performance.now();
  for (let time = 0; time < TIMES; time += 1) {
    act(time);
    await settle();
  }
  return (performance.now() - start) / TIMES;
}

Object.assign(window, {
  timeOfLetter: (sections: number) =>
    withForm(sections, (place) => {
      const input = place.querySelector<HTMLInputElement>('#assignment-form-assignment-name')!;
      return timeOfTimes((time) => {
        // Past React's own property, so that it sees another value.
        Reflect.set(HTMLInputElement.prototype, 'value', 'x'.repeat(time + 1), input);
        input.dispatchEvent(new Event('input', { bubbles: true }));
      });
    }),
  timeOfTick: (sections: number) =>
    withForm(sections, async (place) => {
      [...place.querySelectorAll('button')]
        .find(({ textContent }) => textContent === en.editContentLinkLabel)!
        .click();
      await settle();
      const boxes = place.querySelectorAll<HTMLInputElement>('[type=checkbox]:enabled');
      return timeOfTimes((time) => boxes[3 + (time % 10)]!.click());
    }),
});
