import { type ClassAssignment, listPages } from '@velmora/assignments/classes';
import { coverageDuplicationUtils, type TocNode } from '@velmora/assignments/foundation';

const { collectLeafIds, getAssignmentChaptersNumbers, getTabularData } = coverageDuplicationUtils;

/** What an assignment covers, in short: the numbers of sections, or their titles where they have none. */
export function listSections(assignment: ClassAssignment, contents: readonly TocNode[]): string[] {
  const titles = listWholeTitles(contents, listPages(assignment, contents));
  // The book may no longer have the pages: the assignment itself still names their chapters.
  if (titles.length === 0) return getTabularData([assignment], contents)[0]!.chapters;
  const numbers = getAssignmentChaptersNumbers(titles);
  return numbers.length > 0 ? numbers : titles;
}

/** The titles of all branches that are covered as a whole. */
export function listWholeTitles(nodes: readonly TocNode[], covered: ReadonlySet<string>): string[] {
  return nodes.flatMap((node) => {
    const isWhole = collectLeafIds(node).every((id) => covered.has(id));
    return isWhole ? (node.title ?? '') : listWholeTitles(node.children ?? [], covered);
  });
}
