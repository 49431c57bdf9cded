import type { FilmMoment } from '../../video/core/filmMoment.ts';

/** A film on its way back from the mini player. */
export interface ReturningFilm {
  moment: FilmMoment;
  /** The page stays where it is. */
  skipScroll?: boolean;
}

type TakeBack = (film: ReturningFilm) => void;

/** Who has read on for longer doesn't expect a sound from the page. */
const PATIENCE = 15_000;

/**
 * Leads films back to their cards. Pages come and go while a film plays in the mini player, so it is known by the
 * address of its record: the next card of that record takes it.
 */
class FilmReturns {
  readonly #cards = new Map<string, TakeBack>();
  readonly #waiting = new Map<string, { film: ReturningFilm; since: number }>();

  /** Answers whether a card was there. */
  send(address: string, film: ReturningFilm): boolean {
    const takeBack = this.#cards.get(address);
    if (takeBack) takeBack(film);
    else this.#waiting.set(address, { film, since: Date.now() });
    return takeBack !== undefined;
  }

  /** A card is there to take its film; returns what ends that. */
  receive(address: string, takeBack: TakeBack): () => void {
    this.#cards.set(address, takeBack);
    const waiting = this.#waiting.get(address);
    this.#waiting.delete(address);
    if (waiting) {
      const { film, since } = waiting;
      const isExpected = Date.now() - since < PATIENCE;
      takeBack(
        isExpected
          ? film
          : { moment: { ...film.moment, isPlaying: false, quiz: undefined }, skipScroll: true },
      );
    }
    return () => {
      if (this.#cards.get(address) === takeBack) this.#cards.delete(address);
    };
  }
}

export const filmReturns = new FilmReturns();
