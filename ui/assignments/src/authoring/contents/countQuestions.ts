import { findParentChapterForPageInToc } from '../../foundation/contents/chapters.ts';
import type { ChapterQuestions } from '../../foundation/contents/selection.ts';
import { isLeaf, type TocNode } from '../../foundation/contents/tocNode.ts';
import { isNodeSelected, type SelectionList } from './selection.ts';

/** What can be asked about a book, by chapter. */
export type QuestionList = readonly ChapterQuestions[] | null | undefined;

/** Each row of a tree asks for its count: the questions are gone through once. */
const indexes = new WeakMap<readonly ChapterQuestions[], Map<string, Map<string, number>>>();

/** How many questions there are about a node of the contents, or about all pages below it. */
export function countNodeQuestions(
  node: TocNode,
  questions: QuestionList,
  nodes: readonly TocNode[],
): number {
  if (!Array.isArray(questions)) return 0;
  if (!isLeaf(node)) {
    return node.children!.reduce((sum, child) => sum + countNodeQuestions(child, questions, nodes), 0);
  }
  const chapterId = findParentChapterForPageInToc(node.id, nodes);
  return (chapterId && indexOf(questions).get(chapterId)?.get(node.id)) || 0;
}

function indexOf(questions: readonly ChapterQuestions[]): Map<string, Map<string, number>> {
  const known = indexes.get(questions);
  if (known) return known;
  const index = new Map<string, Map<string, number>>();
  for (const { chapterId, questions: own } of questions) {
    if (!chapterId || index.has(chapterId)) continue;
    const counts = new Map<string, number>();
    for (const { pageId } of own ?? []) if (pageId) counts.set(pageId, (counts.get(pageId) ?? 0) + 1);
    index.set(chapterId, counts);
  }
  indexes.set(questions, index);
  return index;
}

/** How many of them are about selected pages. */
export function countSelectedQuestions(
  node: TocNode,
  selection: SelectionList,
  questions: QuestionList,
  nodes: readonly TocNode[],
): number {
  if (!questions?.length) return 0;
  if (isLeaf(node)) return isNodeSelected(node, selection) ? countNodeQuestions(node, questions, nodes) : 0;
  return node.children!.reduce(
    (sum, child) => sum + countSelectedQuestions(child, selection, questions, nodes),
    0,
  );
}
