import type { FilmMoment } from '../../video/core/filmMoment.ts';
import type { CardPlayback } from '../card/cardProps.ts';

type Place = 'main' | 'mini';

/** The player in the page and its small copy. A film moves between them also while one is still to come. */
export class FilmPair {
  main?: CardPlayback;
  mini?: CardPlayback;
  /** The small player has the film. */
  #isOut = false;
  readonly #waiting: Partial<Record<Place, FilmMoment>> = {};

  /** A player has come, or gone. */
  take(place: Place, playback: CardPlayback | undefined): void {
    this[place] = playback;
    const moment = this.#waiting[place];
    if (playback && moment) this.give(place, moment);
  }

  /** Goes on there with the film. */
  give(place: Place, moment: FilmMoment): void {
    this.#isOut = place === 'mini';
    this.#waiting[place] = this[place] ? undefined : moment;
    this[place]?.takeUp?.(moment);
  }

  /** Pauses the film there, and tells where it is. */
  fetch(place: Place): FilmMoment | undefined {
    if (place === 'mini') {
      // A question that leads back opens the full view, which asks for the film as well.
      if (!this.#isOut) return undefined;
      this.#isOut = false;
    }
    const playback = this[place];
    const moment = playback?.readMoment?.() ?? this.#waiting[place];
    playback?.pause();
    this.#waiting[place] = undefined;
    return moment;
  }
}
