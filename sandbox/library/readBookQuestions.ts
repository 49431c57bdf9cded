import { NIGHT_SKY_QUESTIONS } from './books/night-sky/questions.table.ts';
import { type SampleQuestion, WAVES_QUESTIONS } from './books/waves/questions.table.ts';
import { readBookContents } from './readBookContents.ts';

export interface ContentsNode {
  id: string;
  title: string;
  /** Entries of page-image books have none. */
  href?: string;
  children: ContentsNode[];
}

/** A question as the service of classes tells it. Odd spellings are those of its records. */
export interface BookQuestion {
  questionId: string;
  /** The entry of the contents that the question is about. */
  pageId: string;
  question_type: 'multiple_choice';
  question_stem: string;
  options: { id: string; distractor: string; correct_choice: 'Yes' | 'No' }[];
  explanation: string;
}

export interface ChapterQuestions {
  chapterId: string;
  questions: BookQuestion[];
}

/** The entries of a book's contents; none for an unknown book. */
export async function readContentsTree(folder: string, bookId: string): Promise<ContentsNode[]> {
  const contents = (await readBookContents(folder, bookId)) as { children: ContentsNode[] } | undefined;
  return contents?.children ?? [];
}

/** The questions of each book that has some, by the chapter file by which it is known. */
const QUESTIONS: Record<string, Record<string, SampleQuestion[]>> = {
  ch3: WAVES_QUESTIONS,
  'looking-up': NIGHT_SKY_QUESTIONS,
};

/** What can be asked about each chapter of a book. Most books have no questions. */
export async function readBookQuestions(folder: string, bookId: string): Promise<ChapterQuestions[]> {
  const chapters = await readContentsTree(folder, bookId);
  const known = chapters.map(fileOf).find((file) => Object.hasOwn(QUESTIONS, file));
  if (!known) return [];
  return chapters
    .map((chapter) => ({
      chapterId: chapter.id,
      questions: withAllBelow(chapter).flatMap((node) => readPage(node, QUESTIONS[known]!)),
    }))
    .filter(({ questions }) => questions.length > 0);
}

function withAllBelow(node: ContentsNode): ContentsNode[] {
  return [node, ...node.children.flatMap(withAllBelow)];
}

function fileOf({ href = '' }: ContentsNode): string {
  return /([^/]+)\.xhtml$/.exec(href)?.[1] ?? '';
}

function readPage(node: ContentsNode, table: Record<string, SampleQuestion[]>): BookQuestion[] {
  const file = fileOf(node);
  return (table[file] ?? []).map(({ stem, right, wrong, because }, index) => {
    const questionId = `${file}-${index + 1}`;
    // The right answer stands at another place in each question.
    const place = (file.length + index) % (wrong.length + 1);
    return {
      questionId,
      pageId: node.id,
      question_type: 'multiple_choice',
      question_stem: stem,
      options: wrong.toSpliced(place, 0, right).map((distractor, position) => ({
        id: `${questionId}-${position + 1}`,
        distractor,
        correct_choice: position === place ? 'Yes' : 'No',
      })),
      explanation: because,
    };
  });
}
