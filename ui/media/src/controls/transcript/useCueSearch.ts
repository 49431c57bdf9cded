import { Utilities } from '@velmora/framework/utilities';
import { type RefObject, useMemo, useState } from 'react';

import { readPlainText, type TranscriptCue, withoutCapitals } from './cue.ts';
import { markHits, removeMarks, selectMark } from './searchMarks.ts';

/** Signs may be written as "&amp;" or "&#39;", which nobody searches for. Most cues have none. */
function readWords({ text }: TranscriptCue): string {
  const words = readPlainText(text);
  // Not before the markup has gone: a tag that is written with signs is meant to be read.
  return /&[a-z#]/.test(words) ? withoutCapitals(Utilities.unescapeHtmlStr(words)) : words;
}

interface CueSearchOptions {
  cues: readonly TranscriptCue[];
  rows: RefObject<HTMLElement | null>;
  /** Class of the element in each row that holds the cue's text. */
  textClass: string;
  /** Shorter texts are not searched for; without a number none is. */
  leastLength: number | undefined;
  scrollTo: (index: number) => void;
}

interface SearchState {
  /** What was found last; it outlives the search field. */
  text: string;
  /** Hits are numbered from 1. */
  selected: number;
  total: number;
}

/** Finds a text in the cues, marks every hit and steps from one to the next. */
export function useCueSearch({ cues, rows, textClass, leastLength = Infinity, scrollTo }: CueSearchOptions) {
  const [state, setState] = useState<SearchState>({ text: '', selected: 0, total: 0 });
  const plainTexts = useMemo(() => cues.map(readWords), [cues]);

  const select = (hit: number) => {
    const list = rows.current;
    const row = list && selectMark(list, hit)?.closest('.transcript-item');
    if (row) scrollTo([...list.children].indexOf(row));
  };
  const clearMarks = () => {
    if (rows.current) removeMarks(rows.current);
  };

  return {
    ...state,
    /** Whether there is anything to step through. */
    search: (text: string): boolean => {
      clearMarks();
      const wanted = withoutCapitals(text);
      const list = rows.current;
      let total = 0;
      let isFound = false;
      if (text && text.length >= leastLength && list) {
        // Each mark would have a living list count its rows anew.
        const items = [...list.children];
        for (const [index, plainText] of plainTexts.entries()) {
          if (!plainText.includes(wanted)) continue;
          isFound = true;
          const element = items[index]?.querySelector(`.${textClass}`);
          if (element) total = markHits(element, text, total);
        }
      }
      setState({ text: isFound ? text : '', selected: Math.min(total, 1), total });
      if (total > 0) select(1);
      return isFound;
    },
    jump: (isForward: boolean): void => {
      const selected = Math.max(Math.min(state.selected + (isForward ? 1 : -1), state.total), 1);
      if (state.total === 0 || selected === state.selected) return;
      setState({ ...state, selected });
      select(selected);
    },
    leave: (): void => {
      clearMarks();
      setState({ ...state, selected: 0, total: 0 });
    },
    holds: (index: number): boolean =>
      state.text !== '' && Boolean(plainTexts[index]?.includes(withoutCapitals(state.text))),
  };
}
