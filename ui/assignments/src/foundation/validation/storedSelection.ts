import { dateTimeUtils } from '@velmora/framework/dates';

import type { CoveringAssignment } from '../contents/coverage.ts';
import { rehydrateSelectedNodesFromCoverage } from '../contents/selection.ts';
import { type TocNode, walkNodes } from '../contents/tocNode.ts';

interface StoredAssignment extends CoveringAssignment {
  /** What older assignments have in place of a coverage. */
  contentCovered?: readonly { sectionNumber?: string | number | null }[] | null;
}

const SECTION_NUMBER = /^\d+(?:\.\d+)*$/;

/** The nodes that a stored assignment covers, to begin editing it with. */
export function getSelectedNodesForAssignment(
  assignment: StoredAssignment | null | undefined,
  tree: readonly TocNode[] | null | undefined,
): TocNode[] {
  if (!assignment || !tree?.length) return [];
  const { textbookCoverage, contentCovered } = assignment;
  if (textbookCoverage) {
    const preferPages = Boolean(textbookCoverage.pages?.length);
    return rehydrateSelectedNodesFromCoverage(textbookCoverage, tree, { preferPages });
  }
  const numbers = (contentCovered ?? []).map(({ sectionNumber }) => String(sectionNumber ?? ''));
  return matchNodesBySectionNumbers(
    tree,
    numbers.filter((number) => SECTION_NUMBER.test(number)),
  );
}

export function matchNodesBySectionNumbers(nodes: readonly TocNode[], numbers: readonly string[]): TocNode[] {
  return [...walkNodes(nodes)].filter(({ id, title }) => {
    const text = title?.trim() ?? '';
    return id && numbers.some((number) => text === number || /^[:\s]/.test(withoutStart(text, number)));
  });
}

/** The due day of a record that has it under one of three names. */
export function toAssignmentFormDueDate(assignment?: {
  date?: string | null;
  dueDate?: string | null;
  dateDue?: string | null;
}): string | null {
  const { date, dueDate, dateDue } = assignment ?? {};
  return dateTimeUtils.toFormDueDate(date || dueDate || dateDue) || null;
}

function withoutStart(text: string, start: string): string {
  return text.startsWith(start) ? text.slice(start.length) : '';
}
