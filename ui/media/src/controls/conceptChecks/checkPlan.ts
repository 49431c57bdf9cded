import { Utilities } from '@velmora/framework/utilities';

import type { ConceptCheck, InteractiveMarkup } from '../../core/markup/interactiveMarkup.ts';
import type { VideoMarker } from '../markup/sectionHandler.ts';
import type { TimestampListener } from '../markup/timestampHandler.ts';

export const CONCEPT_CHECK_ACTION_LIST = { launch: 'launch', jump: 'jump' } as const;

/** What the questions of a film register under this name. */
export const ACTIVITY = 'conceptcheck';

export interface CheckData {
  conceptCheck: ConceptCheck;
  /** Asked in words, beside the picture. */
  external: boolean;
  /** Where the film goes on after a jump, in seconds. */
  timestamp?: number;
  /** The answer shows a stretch before the question: at its end the film jumps only if it was given. */
  looksBack?: boolean;
}

interface CheckListener {
  second: number;
  action: keyof typeof CONCEPT_CHECK_ACTION_LIST;
  listener: TimestampListener & { data: CheckData };
}

const toSeconds = Utilities.convert24ToSeconds;

export function getConceptChecks(markup: InteractiveMarkup | null | undefined): ConceptCheck[] {
  return markup?.navigation?.conceptchecks ?? [];
}

export function isExternalConceptCheck({ question }: ConceptCheck): boolean {
  return Boolean(question);
}

/** Whether an answer is the only way on. What can't be answered holds nobody. */
export function mustBeAnswered({ mandatory, question, answers = [] }: ConceptCheck): boolean {
  const choices = question ? answers : answers.filter(({ overlay }) => overlay?.circle ?? overlay?.rectangle);
  return mandatory === 'yes' && choices.length > 0;
}

/** When the questions are asked, where the stretches of their answers end, and their marks on the seek bar. */
export function planChecks(checks: readonly ConceptCheck[]): {
  listeners: CheckListener[];
  markers: VideoMarker[];
} {
  const listeners = checks.flatMap(listen);
  const launches = new Set<number>();
  return {
    listeners: listeners.filter(({ action, second }) => {
      // One question at a time: of those that begin together, the first.
      if (action !== 'launch') return true;
      const isFirst = !launches.has(second);
      launches.add(second);
      return isFirst;
    }),
    markers: checks.map((conceptcheck, index) => ({
      markerClass: 'diamond',
      title: conceptcheck.question,
      time: toSeconds(conceptcheck.starttime),
      id: `int_${index}`,
      data: { conceptcheck, external: isExternalConceptCheck(conceptcheck), handler: () => undefined },
    })),
  };
}

function listen(conceptCheck: ConceptCheck): CheckListener[] {
  const start = toSeconds(conceptCheck.starttime);
  const data = { conceptCheck, external: isExternalConceptCheck(conceptCheck) };
  const timestamp = findContinuation(conceptCheck);
  const ends = (conceptCheck.answers ?? []).map(({ endtime }) => toSeconds(endtime));
  return [
    // A second before, so that the film can stop exactly at the start.
    { second: Math.max(start - 1, 0), action: 'launch', listener: { activity: ACTIVITY, data } },
    ...ends
      .filter((end) => end < timestamp)
      .map((second): CheckListener => {
        const jump = { ...data, timestamp, looksBack: second <= start };
        return { second, action: 'jump', listener: { activity: ACTIVITY, data: jump } };
      }),
  ];
}

/** Where the film goes on after a question, whatever the answer was. */
function findContinuation({ jumptime, endtime, answers = [] }: ConceptCheck): number {
  if (jumptime) return toSeconds(jumptime);
  return Math.max(toSeconds(endtime), ...answers.map((answer) => toSeconds(answer.endtime)));
}
