import { Utilities } from '@velmora/framework/utilities';

import type { TimestampAction, TimestampHandler } from '../../controls/markup/timestampHandler.ts';
import type { InteractiveMarkup, Notation } from '../../core/markup/interactiveMarkup.ts';
import type { NotationEntry } from '../core/videoRecords.ts';

const ACTIVITY = 'notations';

interface NotationOptions {
  timestampHandler: TimestampHandler;
  /** Counts where the markup has none. */
  notations?: readonly Notation[];
  chapteringMarkup?: InteractiveMarkup | null;
  addNotationHandler?: (entry: NotationEntry) => void;
  removeNotationHandler?: (entry: NotationEntry) => void;
  currentTime?: number;
}

/** Shows short notes while their stretch of the film is played. */
export class NotationHandler {
  readonly #options: NotationOptions;

  constructor(options: NotationOptions) {
    this.#options = options;
    options.timestampHandler.addActivityHandler(ACTIVITY, this.notationsActivityHandler);
    this.plot(options.currentTime);
  }

  isAvailableNotationsArray = (): boolean => Boolean(this.#options.notations?.length);

  isAvailableNotationInChapteringMarkup = (): boolean =>
    Boolean(this.#options.chapteringMarkup?.navigation?.notations?.length);

  isAvailable = (): boolean =>
    this.isAvailableNotationsArray() || this.isAvailableNotationInChapteringMarkup();

  getNotations = (): readonly Notation[] | undefined =>
    this.isAvailableNotationInChapteringMarkup()
      ? this.#options.chapteringMarkup!.navigation.notations
      : this.#options.notations;

  getValidatedNotations = (): Notation[] =>
    (this.getNotations() ?? []).filter(({ starttime, endtime, text }) => starttime && endtime && text);

  /** The notes that a film stands in at that time. */
  findDue(time: number): NotationEntry[] {
    const entries = this.getValidatedNotations().map((notation, id) => ({ notation, id }));
    return entries.filter(({ notation }) => {
      const { start, end } = readStretch(notation);
      return start < time && time < end;
    });
  }

  plot(currentTime?: number): void {
    if (typeof currentTime === 'number') {
      for (const entry of this.findDue(currentTime)) this.addNotation(entry);
    }
    this.getValidatedNotations().forEach((notation, id) => {
      const { start, end } = readStretch(notation);
      const listener = toListener({ notation, id });
      this.#options.timestampHandler.addListener(start, 'addNotations', listener);
      this.#options.timestampHandler.addListener(end, 'removeNotations', listener);
    });
  }

  unplot(entries?: readonly NotationEntry[]): void {
    for (const entry of entries ?? []) {
      if (!entry.notation) continue;
      const { start, end } = readStretch(entry.notation);
      this.#options.timestampHandler.removeListener(start, 'addNotations', toListener(entry));
      this.#options.timestampHandler.removeListener(end, 'removeNotations', toListener(entry));
    }
  }

  clearNotationsListenersHandler(entries: readonly NotationEntry[]): void {
    this.unplot([...entries]);
  }

  /** Never says that it acted: no leap is left for a note. */
  notationsActivityHandler = (action: TimestampAction, entry: NotationEntry, isBackwards?: boolean): void => {
    if (action !== 'addNotations' && action !== 'removeNotations') return;
    if ((action === 'addNotations') === !isBackwards) this.addNotation(entry);
    else this.removeNotation(entry);
  };

  addNotation(entry: NotationEntry): void {
    this.#options.addNotationHandler?.(entry);
  }

  removeNotation(entry: NotationEntry): void {
    this.#options.removeNotationHandler?.(entry);
  }
}

/** Listeners are found again by their text, so the order of the keys matters. */
function toListener({ notation, id }: NotationEntry) {
  return { activity: ACTIVITY, data: { notation, id } };
}

/** A note shows a second early. */
function readStretch({ starttime = '', endtime = '' }: Notation): { start: number; end: number } {
  const start = Utilities.convert24ToSeconds(starttime);
  return { start: start > 0 ? start - 1 : start, end: Utilities.convert24ToSeconds(endtime) };
}
