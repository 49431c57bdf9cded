import type { AssignmentFormValues } from '@velmora/assignments/authoring';
import { type ClassAssignment, type ClassFacts, listPages } from '@velmora/assignments/classes';
import {
  coverageDuplicationUtils,
  dalvoUtils,
  dateTimeUtils,
  type TocNode,
} from '@velmora/assignments/foundation';
import { compareStructural } from 'mobx';

import { listWholeTitles } from '../coveredSections.ts';

export const LONGEST_TITLE = 100;
/** What no title may have in it. */
export const ODD_CHARACTERS = String.raw`[\p{Cc}<>]`;

/** What the form begins with: a known assignment, or what the settings of the class say of new ones. */
export function toFormValues(
  { settings, contents }: ClassFacts,
  assignment?: ClassAssignment,
): Partial<AssignmentFormValues> {
  const ownZone = dateTimeUtils.getBrowserTimezone();
  if (!assignment) {
    return { timeZone: settings?.courseTimeZone || ownZone, dueTime: settings?.defaultDueTime || undefined };
  }
  const { title, date, time, timeZone = ownZone, textbookCoverage } = assignment;
  return {
    dueDate: date,
    dueTime: time,
    timeZone,
    assignmentName: title,
    chapters: dalvoUtils.rehydrateSelectedNodesFromCoverage(textbookCoverage, contents, {
      preferPages: true,
    }),
  };
}

/**
 * What was written in a form that began with `first`. Where nobody has touched it, it is as the assignment has become
 * since: another window may have changed that.
 */
export function takeNews(
  values: AssignmentFormValues,
  first: Partial<AssignmentFormValues>,
  now: Partial<AssignmentFormValues>,
): AssignmentFormValues {
  return { ...values, ...keepUntouched(now, values, first) };
}

/** Of `given`, what nobody has touched in a form that began with `first`. */
export function keepUntouched(
  given: Partial<AssignmentFormValues>,
  values: AssignmentFormValues,
  first: Partial<AssignmentFormValues>,
): Partial<AssignmentFormValues> {
  const tell = ({ chapters = [], ...others }: Partial<AssignmentFormValues>): Record<string, unknown> => ({
    ...others,
    chapters: chapters.map(coverageDuplicationUtils.toNodeId),
  });
  const [written, begun] = [tell(values), tell(first)];
  const isUntouched = ([name]: [string, unknown]) => compareStructural(written[name], begun[name]);
  return Object.fromEntries(Object.entries(given).filter(isUntouched));
}

export interface AssignmentDraft {
  /** An answer that was lost leads to the same assignment when it is sent again. */
  id: string;
  values: AssignmentFormValues;
  /** What the content was called last. */
  madeName: string;
}

/** The draft without the content that others have been given since. */
export function leaveOutTaken(
  draft: AssignmentDraft,
  others: readonly ClassAssignment[],
  contents: readonly TocNode[],
): AssignmentDraft {
  const { collectLeafIds, findNodeById, toNodeId } = coverageDuplicationUtils;
  const taken = new Set(others.flatMap((one) => [...listPages(one, contents)]));
  const chosen = new Set(draft.values.chapters.map(toNodeId));
  const chapters = draft.values.chapters.filter((one) =>
    collectLeafIds(findNodeById(contents, toNodeId(one))).some((id) => chosen.has(id) && !taken.has(id)),
  );
  const values = { ...draft.values, chapters };
  if (values.assignmentName !== draft.madeName) return { ...draft, values };
  const titles = others.map(({ title }) => title);
  const madeName = nameContent(values, contents, titles);
  return { ...draft, madeName, values: { ...values, assignmentName: madeName } };
}

export function toAssignment(
  id: string,
  { assignmentName, dueDate, dueTime, timeZone, chapters }: AssignmentFormValues,
  contents: readonly TocNode[],
): Required<ClassAssignment> {
  return {
    id,
    title: assignmentName.trim(),
    date: dueDate,
    time: dueTime,
    timeZone,
    textbookCoverage: dalvoUtils.createTextbookCoverage(chapters, contents),
  };
}

/** A name for new content: its titles without their numbers, which no other assignment has. */
export function nameContent(
  { chapters }: AssignmentFormValues,
  contents: readonly TocNode[],
  taken: readonly string[],
): string {
  const covered = new Set(dalvoUtils.getCoveragePageIdsForPayload(chapters, contents));
  const titles = listWholeTitles(contents, covered).map((title) =>
    title.replace(/^\s*\d+(\.\d+)*\.?[\s:]+/, ''),
  );
  const all = titles.join(', ');
  return toFreeTitle(all.length <= LONGEST_TITLE - 5 ? all : `${titles[0]} …`, taken);
}

/** The text as a title may be, with a number where others have it already. */
export function toFreeTitle(text: string, taken: readonly string[]): string {
  const title = text.replace(new RegExp(ODD_CHARACTERS, 'gu'), ' ').replace(/\s+/g, ' ').trim();
  for (let number = 1; ; number += 1) {
    const end = number === 1 ? '' : ` (${number})`;
    const free = `${title.slice(0, LONGEST_TITLE - end.length).trimEnd()}${end}`;
    if (!taken.some((other) => dalvoUtils.localStringCompare(other, free))) return free;
  }
}
