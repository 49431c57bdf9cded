import { NotationHandler } from '../helpers/notationHandler.ts';
import type { Film } from './film.ts';
import type { NotationEntry } from './videoRecords.ts';

/** Playback tells of each second; more than this between two was a leap. */
const STEP = 2;

/** Not every leap says what it passes: a line of the transcript leads anywhere. */
export function followLeaps(film: Film, onLeap: (second: number) => void): void {
  let last = 0;
  film.subscribe(() => {
    const now = film.state.currentTimeForControlBar;
    const isLeap = now < last || now > last + STEP;
    last = now;
    if (isLeap) onLeap(now);
  });
}

/** Keeps the notes in the state that belong to the present time. Returns what begins anew with another markup. */
export function followNotes(film: Film): () => void {
  let handler: NotationHandler | undefined;
  const toMap = (entries: NotationEntry[]) => Object.fromEntries(entries.map((entry) => [entry.id, entry]));

  followLeaps(film, (now) => {
    if (handler?.isAvailable()) film.setState({ notations: toMap(handler.findDue(now)) });
  });

  return () => {
    const { notationArray, enableChapteringNotation = true } = film.props;
    film.setState({ notations: {} });
    if (!enableChapteringNotation) return;
    handler = new NotationHandler({
      timestampHandler: film.timestampHandler,
      notations: notationArray,
      chapteringMarkup: film.state.chapteringMarkup,
      currentTime: film.getCurrentTime(),
      addNotationHandler: (entry) =>
        film.setState({ notations: { ...film.state.notations, [entry.id]: entry } }),
      removeNotationHandler({ id }) {
        const { [id]: _gone, ...notations } = film.state.notations;
        film.setState({ notations });
      },
    });
  };
}
