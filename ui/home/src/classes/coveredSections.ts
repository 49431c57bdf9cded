import { type ClassAssignment, listPages } from '@velmora/assignments/classes';
import { coverageDuplicationUtils, type TocNode } from '@velmora/assignments/foundation';

/** What an assignment covers, in short: the numbers of sections, or their titles where the book has none. */
export function listSections(assignment: ClassAssignment, contents: readonly TocNode[]): string[] {
  const numbers = coverageDuplicationUtils.getTabularData([assignment], contents)[0]!.chapters;
  return numbers.length > 0 ? numbers : listWholeTitles(contents, listPages(assignment, contents));
}

/** The titles of all branches that are covered as a whole. */
export function listWholeTitles(nodes: readonly TocNode[], covered: ReadonlySet<string>): string[] {
  return nodes.flatMap((node) => {
    const isWhole = coverageDuplicationUtils.collectLeafIds(node).every((id) => covered.has(id));
    return isWhole ? (node.title ?? '') : listWholeTitles(node.children ?? [], covered);
  });
}
