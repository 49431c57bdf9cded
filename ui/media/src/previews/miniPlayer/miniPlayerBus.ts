import type { FilmMoment } from '../../video/core/filmMoment.ts';
import type { FilmCardProps } from '../card/cardProps.ts';
import type { ReturningFilm } from './filmReturns.ts';

/** The mini player and the page of its film are two cards, which meet on the event bus. */
export interface MiniPlayerProps extends FilmCardProps {
  /** The film goes on in the mini player from here. */
  miniPlayerProxyHandler?: { moment: FilmMoment };
  /** Takes the film back where it came from. */
  handleMiniPlayerExitProxyOutFromMini?: (film: ReturningFilm) => void;
}

declare global {
  interface BusTopics {
    /** What the card in the page shows, with the film itself. */
    setMiniPlayerReady: [card: MiniPlayerProps];
    /** The film plays in its page again; the address of its record. */
    'FILM-RECALLED': [record: string];
    /** A film returns to a page that isn't on the screen; its address. */
    'FILM-AWAITED': [page: string];
  }
}
