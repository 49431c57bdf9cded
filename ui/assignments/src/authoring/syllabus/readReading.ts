import { asCoverageArray, type TextbookCoverage } from '../../foundation/contents/coverage.ts';
import { getAssignmentChaptersNumbers } from '../../foundation/contents/numbers.ts';
import { createTextbookCoverage } from '../../foundation/contents/selection.ts';
import { isLeaf, type TocNode, walkNodes } from '../../foundation/contents/tocNode.ts';

/** Stands before the numbers of chapters in many books. */
const CHAPTER = /^\s*(chapter|kapitel|chapitre|capítulo|capitolo|bölüm)\s+/iu;

/** What a syllabus asks students to read by a day. */
export interface ReadingEntry {
  referenceId: string;
  title: string;
  date: string;
  time?: string | null;
  textbookCoverage: TextbookCoverage;
}

/** The answer of the syllabus service, which names chapters by their numbers. Any member can be missing. */
interface SyllabusAnswer {
  data?: {
    schedule?:
      | readonly {
          type?: string | null;
          title?: string | null;
          date?: string | null;
          time?: string | null;
          textbookCoverage?: { chapters?: readonly { num: number | string }[] | null } | null;
        }[]
      | null;
  } | null;
}

/** The entries of a syllabus that are no exams, each with the pages that it means. */
export function readReading({ data }: SyllabusAnswer, contents: readonly TocNode[]): ReadingEntry[] {
  const nodes = numberNodes(contents);
  return asCoverageArray(data?.schedule)
    .filter((entry) => entry && entry.type !== 'exam')
    .map(({ title, date, time, textbookCoverage }, position) => {
      const chapters = asCoverageArray(textbookCoverage?.chapters);
      const named = chapters.flatMap((chapter) => nodes.get(String(chapter?.num)) ?? []);
      return {
        referenceId: `syllabus-${position + 1}`,
        title: String(title ?? ''),
        date: String(date ?? ''),
        time: time && String(time),
        textbookCoverage: createTextbookCoverage([...new Set(walkNodes(named))], contents),
      };
    });
}

/** Chapters and sections by the numbers in their titles; chapters without any by their place. */
function numberNodes(contents: readonly TocNode[]): Map<string, TocNode> {
  const nodes = new Map<string, TocNode>();
  for (const node of walkNodes(contents)) {
    const title = node.title?.replace(CHAPTER, '');
    const number = getAssignmentChaptersNumbers(title)[0] ?? (node.num && String(node.num));
    if (number && !nodes.has(number)) nodes.set(number, node);
  }
  if (nodes.size > 0) return nodes;
  // Covers and forewords have nothing below them.
  const inner = contents.filter((node) => !isLeaf(node));
  const chapters = inner.length > 0 ? inner : contents;
  return new Map(chapters.map((chapter, index) => [String(index + 1), chapter]));
}
