import { asCoverageArray, type CoveringAssignment } from './coverage.ts';
import { dedupeAssignmentsCoverage } from './dedupe.ts';
import type { TocTree } from './tocNode.ts';

/** What the analysis of a syllabus hands over. */
export interface SyllabusData {
  syllabusInfo?: {
    data?: { schedule?: CoveringAssignment[] | null } | null;
    assignments?: CoveringAssignment[] | null;
  } | null;
}

export function validateAssignmentChapters<Assignment extends CoveringAssignment>(
  assignments: readonly Assignment[] | null | undefined,
  tree: TocTree,
  restrict = true,
): Assignment[] {
  return dedupeAssignmentsCoverage(assignments, tree, { restrictAlreadyAssigned: restrict });
}

export function dedupeAssignmentSectionIds<Assignment extends CoveringAssignment>(
  assignments: readonly Assignment[] | null | undefined,
  restrict = true,
  tree: TocTree = [],
): Assignment[] {
  return dedupeAssignmentsCoverage(assignments, tree, {
    restrictAlreadyAssigned: restrict,
    dropFullChapterDuplicates: false,
  });
}

/** A copy whose schedule, and the assignments made from it, cover each page once. */
export function applyCoverageDedupeToSyllabusData<Data extends SyllabusData>(
  data: Data,
  tree: TocTree,
): Data {
  const schedule = data.syllabusInfo?.data?.schedule;
  if (!asCoverageArray(schedule).length) return data;
  const copy = structuredClone(data);
  const info = copy.syllabusInfo!;
  // Entries that are dropped leave the places of the others as they were.
  const placed = asCoverageArray(info.data!.schedule).map((entry, place) => ({ ...entry, place }));
  const deduped = dedupeAssignmentsCoverage(placed, tree);
  info.data!.schedule = deduped.map(({ place: _place, ...entry }) => entry);
  if (!info.assignments) return copy;
  info.assignments = info.assignments.map((assignment, position) => {
    const entry = deduped.find(({ referenceId, place }) =>
      assignment.referenceId ? referenceId === assignment.referenceId : place === position,
    );
    if (!entry) return assignment;
    return {
      ...assignment,
      textbookCoverage: entry.textbookCoverage,
      coverageDedupeAction: entry.coverageDedupeAction ?? assignment.coverageDedupeAction ?? null,
    };
  });
  return copy;
}
