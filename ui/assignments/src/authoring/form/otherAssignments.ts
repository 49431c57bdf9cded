import { dateTimeUtils } from '@velmora/framework/dates';

import { markAssignedSections } from '../../foundation/contents/assignedMarks.ts';
import type { CoveringAssignment } from '../../foundation/contents/coverage.ts';
import type { TocNode } from '../../foundation/contents/tocNode.ts';
import { toAssignmentFormDueDate } from '../../foundation/validation/storedSelection.ts';
import { findTakenIds, listAssignedPages } from '../contents/scheduledContent.ts';

/** What the form reads of an assignment that is there already. */
export interface ExistingAssignment extends CoveringAssignment {
  date?: string | null;
  dueDate?: string | null;
  dateDue?: string | null;
  contentCovered?: readonly { sectionNumber?: string | number | null }[] | null;
}

/** The contents with a mark on what others cover. Only a branch whose pages are all covered has one itself. */
export function markContentOfOthers(
  contents: readonly TocNode[],
  assignments: readonly ExistingAssignment[],
  ownIndex?: number | string | null,
): readonly TocNode[] {
  const others = Number.isInteger(ownIndex)
    ? assignments.filter((_, index) => index !== ownIndex)
    : assignments;
  const contentNodes = listAssignedPages(others, contents);
  return markAssignedSections(contents, findTakenIds([{ contentNodes }], contents));
}

/** Refuses the days on which something is due already; nothing while all days are free. */
export function refuseTakenDays(assignments: readonly ExistingAssignment[]): ((day: Date) => boolean) | null {
  const days = new Set(assignments.map(toAssignmentFormDueDate).filter(Boolean));
  return days.size > 0 ? (day) => !days.has(dateTimeUtils.formatDateToStorage(day)) : null;
}
