import { collectLeafIds, findNodeById, toNodeId } from '../foundation/contents/tocNode.ts';
import type { BookQuestion, ClassAssignment, ClassFacts } from './classRecords.ts';

/** The questions that an assignment asks: those of the pages that it covers. */
export function listQuestions(
  assignment: ClassAssignment,
  { questions, contents }: Pick<ClassFacts, 'questions' | 'contents'>,
): BookQuestion[] {
  const { pages = [], sectionIds = [] } = assignment.textbookCoverage ?? {};
  // The coverage also names the chapters above its pages.
  const covered = (pages ?? []).map(toNodeId).filter((id) => !findNodeById(contents, id)?.children?.length);
  const below = (sectionIds ?? []).flatMap((id) => collectLeafIds(findNodeById(contents, id)));
  const ids = new Set([...covered, ...below]);
  return questions.flatMap((chapter) => chapter.questions).filter(({ pageId }) => ids.has(pageId));
}
