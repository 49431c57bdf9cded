import { COVERAGE_DEDUPE_ACTION } from '../constants.ts';
import { takeRest } from './claims.ts';
import { asCoverageArray, type CoveringAssignment, type TextbookCoverage } from './coverage.ts';
import { asNodes, type TocTree } from './tocNode.ts';

interface DedupeOptions {
  restrictAlreadyAssigned?: boolean;
  /** Drops a row that has nothing left; otherwise one with a title is kept, empty. */
  dropFullChapterDuplicates?: boolean;
}

/** Takes from each assignment what an earlier one covers already. */
export function dedupeAssignmentsCoverage<Assignment extends CoveringAssignment>(
  assignments: readonly Assignment[] | null | undefined,
  tree: TocTree,
  { restrictAlreadyAssigned = true, dropFullChapterDuplicates = true }: DedupeOptions = {},
): Assignment[] {
  const rows = asCoverageArray(assignments);
  if (!restrictAlreadyAssigned) return [...rows];
  const nodes = asNodes(tree);
  const claimed = new Set<string>();
  return rows.flatMap((row) => {
    const given = row.textbookCoverage ?? {};
    if (!namesContent(given)) return row.title ? [row] : [];
    const { coverage, claims, isAdjusted } = takeRest(given, nodes, claimed);
    for (const page of claims) claimed.add(page);
    if (namesContent(coverage)) {
      const mark = isAdjusted && { coverageDedupeAction: COVERAGE_DEDUPE_ACTION.ADJUSTED };
      return [{ ...row, textbookCoverage: coverage, ...mark }];
    }
    if (dropFullChapterDuplicates || !row.title) return [];
    return [{ ...row, textbookCoverage: { chapters: [], sectionIds: [], pages: [], sections: [] } }];
  });
}

/** Numbers of sections are no content: they only describe it. */
function namesContent({ chapters, sectionIds, pages }: TextbookCoverage): boolean {
  return [chapters, sectionIds, pages].some((list) => asCoverageArray<unknown>(list).length > 0);
}
