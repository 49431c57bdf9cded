import { createWidgetRegistration } from '@velmora/framework/media';
import { useEffect, useState } from 'react';

import type { CardPlayback } from '../previews/card/cardProps.ts';
import type { FilmMoment } from '../video/core/filmMoment.ts';
import type { PlaybackEvent } from '../video/core/videoRecords.ts';
import type { FilmProgress, GalleryFilm, PlayStatus } from './filmGallery.ts';

/** The players of a gallery, by the places of their films, and where each film was left. */
class GalleryPlayers {
  /** They play along with all others; the gallery takes turns for them. */
  readonly stage = createWidgetRegistration(() => {
    for (const player of this.#players.values()) player.pause();
  });
  readonly #players = new Map<number, CardPlayback>();
  readonly #moments = new Map<number, FilmMoment | undefined>();
  /** Where films of the video site were left, in seconds. */
  readonly #positions = new Map<number, number | false | undefined>();

  take(place: number, playback: CardPlayback | undefined, isPlaying: boolean): void {
    if (!playback) {
      this.#players.delete(place);
      return;
    }
    this.#players.set(place, playback);
    const moment = this.#moments.get(place);
    if (moment) playback.takeUp?.({ ...moment, isPlaying });
  }

  /** The video site's player is there, which knows no moments. */
  resume(place: number): void {
    const position = this.#positions.get(place);
    // The site's player comes anew with its page, and a leap would start it.
    this.#positions.delete(place);
    if (position) this.#players.get(place)?.seekTo(position);
  }

  play(place: number): void {
    this.#players.get(place)?.play();
  }

  isPlaying(place: number): boolean {
    return this.#players.get(place)?.readMoment?.().isPlaying ?? false;
  }

  hasBegun(place: number): boolean {
    return Number(this.#players.get(place)?.getCurrentTime()) > 0;
  }

  leave(place: number, isOver: boolean): void {
    const player = this.#players.get(place);
    if (isOver) this.forget(place);
    else {
      this.#moments.set(place, player?.readMoment?.());
      this.#positions.set(place, player?.readMoment ? undefined : player?.getCurrentTime());
    }
    player?.pause();
    this.stage.release();
  }

  /** A film that is over begins anew the next time. */
  forget(place: number): void {
    this.#moments.delete(place);
    this.#positions.delete(place);
  }
}

/** What is known of each film of a gallery, and the way from one to another: each goes on where it was. */
export function useGallery(films: readonly GalleryFilm[]) {
  const [index, setIndex] = useState(0);
  const [isPlayed, setIsPlayed] = useState<readonly (PlayStatus | undefined)[]>([]);
  const [progress, setProgress] = useState<Record<number, FilmProgress>>(() =>
    Object.fromEntries(films.map(({ duration }, place) => [place, { duration }])),
  );
  /** A film was asked for and doesn't play yet. */
  const [awaited, setAwaited] = useState<number>();
  const [players] = useState(() => new GalleryPlayers());
  const { stage } = players;
  useEffect(() => () => stage.release(), [stage]);

  const note = (place: number, facts: FilmProgress) =>
    setProgress((known) => ({ ...known, [place]: { ...known[place], ...facts } }));
  const setStatus = (place: number, status: PlayStatus) => {
    setIsPlayed((known) => Object.assign([...known], { [place]: status }));
    note(place, { playStatus: status });
  };
  /** A film that plays, or can't be reached, isn't waited for any longer. */
  const giveUp = (place: number) => setAwaited((wanted) => (wanted === place ? undefined : wanted));
  const leave = () => {
    players.leave(index, isPlayed[index] === 'ended');
    // Its player may be gone before it can tell.
    if (isPlayed[index] === 'play') setStatus(index, 'pause');
    setAwaited(undefined);
  };
  const end = (place: number) => {
    stage.release();
    setStatus(place, 'ended');
    giveUp(place);
    players.forget(place);
    // The next one waits for who wants it.
    if (place === index && place + 1 < films.length) setIndex(place + 1);
  };
  /** The player of a film that was left a moment ago is still there, and takes it up again. */
  const play = (place: number) => {
    setAwaited(place);
    players.play(place);
  };

  return {
    index,
    isPlayed,
    progress,
    /** While it plays, the films give way to it. */
    isPlaying: isPlayed[index] === 'play' || awaited === index,
    isReplay: isPlayed[index] === 'ended',
    leave,
    select: (place: number) => {
      if (place !== index) leave();
      setIndex(place);
      play(place);
    },
    play: () => play(index),
    giveUp,
    /** What the player of a film is told, and what it tells. */
    follow: (place: number) => ({
      autoPlay: awaited === place,
      getRef: (playback?: CardPlayback) => players.take(place, playback, awaited === place),
      playCbk(event: PlaybackEvent | 'ready') {
        if (event === 'ready') players.resume(place);
        if (event === 'play') {
          stage.claim();
          setStatus(place, 'play');
          giveUp(place);
        }
        if (event === 'pause') {
          stage.release();
          // One that can't be loaded pauses before anything was seen; times are told a moment later.
          const isSeen = progress[place]?.currentTime !== undefined || players.hasBegun(place);
          setStatus(place, isSeen ? 'pause' : '');
          giveUp(place);
        }
        if (event === 'ended') {
          // By then a film plays again that its viewer wants repeated.
          queueMicrotask(() => {
            if (!players.isPlaying(place)) end(place);
          });
        }
      },
      onVideoLoaded: ({ durationInSeconds }: { durationInSeconds: number }) =>
        note(place, { duration: durationInSeconds }),
      handleTimeUpdate(time: number, duration: number) {
        const currentTime = Math.floor(time);
        // One that can't be loaded tells of its start as well.
        if (duration > 0 && currentTime !== progress[place]?.currentTime)
          note(place, { currentTime, duration });
      },
    }),
  };
}

export type Gallery = ReturnType<typeof useGallery>;
