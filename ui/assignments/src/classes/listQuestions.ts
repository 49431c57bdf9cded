import {
  collectLeafIds,
  findNodeById,
  findPath,
  toNodeId,
  type TocNode,
  walkNodes,
} from '../foundation/contents/tocNode.ts';
import type { BookQuestion, ClassAssignment, ClassFacts } from './classRecords.ts';

/** The ids of the pages that an assignment covers. */
export function listPages(assignment: ClassAssignment, contents: readonly TocNode[]): Set<string> {
  const { pages = [], sectionIds = [] } = assignment.textbookCoverage ?? {};
  // The coverage also names the chapters above its pages.
  const covered = (pages ?? []).map(toNodeId).filter((id) => !findNodeById(contents, id)?.children?.length);
  const below = (sectionIds ?? []).flatMap((id) => collectLeafIds(findNodeById(contents, id)));
  return new Set([...covered, ...below]);
}

type Book = Pick<ClassFacts, 'questions' | 'contents'>;

/** Asked for each student of a class, a long book answers as fast as a short one. */
const known = new WeakMap<ClassAssignment, Book & { found: BookQuestion[] }>();

/** The questions that an assignment asks: those of the pages that it covers. */
export function listQuestions(
  assignment: ClassAssignment,
  { questions, contents }: Book,
): readonly BookQuestion[] {
  const last = known.get(assignment);
  if (last?.questions === questions && last.contents === contents) return last.found;
  const found = findQuestions(assignment, { questions, contents });
  known.set(assignment, { questions, contents, found });
  return found;
}

function findQuestions(assignment: ClassAssignment, { questions, contents }: Book): BookQuestion[] {
  const pages = listPages(assignment, contents);
  return questions.flatMap((chapter) => chapter.questions).filter(({ pageId }) => pages.has(pageId));
}

/**
 * The questions about a section and all below it. A part of a section that has none of its own belongs to the next
 * one above it that has some.
 */
export function listSectionQuestions(sectionId: string, { questions, contents }: Book): BookQuestion[] {
  const all = questions.flatMap((chapter) => chapter.questions);
  for (const [height, node] of findPath(contents, sectionId).entries()) {
    const ids = new Set(height === 0 ? [...walkNodes([node])].map(({ id }) => id) : [node.id]);
    const found = all.filter(({ pageId }) => ids.has(pageId));
    if (found.length > 0) return found;
  }
  return [];
}
