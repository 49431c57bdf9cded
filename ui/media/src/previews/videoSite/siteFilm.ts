import { createWidgetRegistration } from '@velmora/framework/media';
import { Utilities } from '@velmora/framework/utilities';

import { Watchable } from '../../controls/playback/watchable.ts';
import type { SitePlayer, SiteState } from './sitePlayer.ts';

interface SiteFilmState {
  isPlaying: boolean;
  isCompleted: boolean;
  /** It was played once. */
  isStarted: boolean;
  /** It waits for the site. */
  showProgress: boolean;
}

const AT_REST: SiteFilmState = {
  isPlaying: false,
  isCompleted: false,
  isStarted: false,
  showProgress: false,
};

/** A pause that the site reports may end at once: the viewer pulls its seek bar. */
const PASSING_PAUSE = 150;
/** After the end the site pauses by itself, the first time for long. */
const PAUSE_AFTER_END = 6400;

/** What the host says now. */
export interface SiteFilmOwner {
  id: string;
  /** Seconds, for the first play. */
  currentTime?: number;
  playbackRate?: number;
  playsAlong?: boolean;
  report: (action: string) => void;
  tell: (event: 'ready' | 'play' | 'pause' | 'ended' | 'playClicked') => void;
  focusFrame: () => void;
  /** The button that plays and pauses. */
  focusButton: () => void;
}

/** Makes the site's player behave like ours: it takes turns with other media, and tells pauses from a pulled bar. */
export class SiteFilm extends Watchable<SiteFilmState> {
  site: SitePlayer | null = null;
  readonly #owner: { current: SiteFilmOwner };
  readonly #stage = createWidgetRegistration(() => {
    this.#leavesFocus = true;
    this.pause();
  });
  /** A play was asked for, and the site hasn't answered. */
  #isAwaited = false;
  /** A play was asked for before the site's player was there. */
  #isPlayWanted = false;
  #isPauseAsked = false;
  #isPauseOpen = false;
  #hasWaitedLong = false;
  /** Where it was when the site's player went, in seconds. */
  #leftAt = 0;
  #isSeeking = false;
  /** Who paused it works elsewhere. */
  #leavesFocus = false;
  #timer: ReturnType<typeof setTimeout> | undefined;

  constructor(owner: { current: SiteFilmOwner }) {
    super(AT_REST);
    this.#owner = owner;
  }

  play = (): void => {
    const { site, state } = this;
    const owner = this.#owner.current;
    if (!site) {
      this.#isPlayWanted = true;
      this.setState({ showProgress: true });
    } else if (!state.isPlaying) {
      // What the site still tells of an earlier pause or leap has nothing to do with this.
      clearTimeout(this.#timer);
      this.#isPauseOpen = false;
      this.#isSeeking = false;
      if (!state.isStarted) {
        const { playbackRate } = owner;
        const currentTime = this.#leftAt || owner.currentTime;
        if (currentTime && (site.facts.duration ?? 0) > currentTime) site.load(owner.id, currentTime);
        if (playbackRate) site.setPlaybackRate(playbackRate);
      }
      site.play();
      owner.focusFrame();
      const isPlaying = site.state === 'playing';
      this.#isAwaited = !isPlaying;
      this.setState({ isPlaying, showProgress: !isPlaying && site.state !== 'unstarted' });
      if (isPlaying) this.#claim();
    }
    owner.report('Play');
  };

  /** The site's player is there. */
  begin(site: SitePlayer): void {
    this.site = site;
    this.#owner.current.tell('ready');
    if (this.#isPlayWanted) this.play();
    this.#isPlayWanted = false;
  }

  pause = (): void => {
    this.#isPauseAsked = true;
    this.#isPlayWanted = false;
    if (!this.site) this.setState({ showProgress: false });
    if (this.site && this.state.isPlaying) {
      this.site.pause();
      this.setState({ isPlaying: false });
      this.#stage.release();
    }
    this.#owner.current.report('Pause');
  };

  /** Its page is turned, and the site's player goes: nobody watches it any more, or waits for it. */
  leave(): void {
    const { isPlaying, showProgress } = this.state;
    if (!isPlaying && !showProgress) return;
    this.pause();
    this.#leavesFocus = true;
    this.#confirmPause();
  }

  toggle = (): void => {
    this.#owner.current.tell('playClicked');
    if (this.state.isPlaying) this.pause();
    else this.play();
  };

  /** The host asks for what the button does, and keeps the keys. */
  force = (): void => {
    this.#leavesFocus = this.state.isPlaying;
    this.toggle();
  };

  replay = (): void => {
    this.#owner.current.tell('playClicked');
    this.#hasWaitedLong = false;
    this.#isPauseAsked = false;
    this.setState(AT_REST);
    this.play();
  };

  seekTo = (seconds: number): void => {
    if (!this.site || Number.isNaN(seconds)) return;
    this.#isSeeking = this.state.isPlaying;
    this.site.seekTo(seconds);
  };

  /** Another film takes its place. */
  change(): void {
    this.pause();
    this.end();
    this.#leftAt = 0;
  }

  receive = (state: SiteState, number: number): void => {
    if (state === 'playing') this.#onPlaying();
    if (state === 'paused') this.#onPaused();
    if (state === 'ended') this.#onEnded();
    if (state === 'unstarted' && this.#isAwaited) {
      this.#isAwaited = false;
      this.setState({ isPlaying: false, showProgress: false });
    }
    const action = Utilities.youtubeAnalyticsAction(number);
    if (action) this.#owner.current.report(action);
  };

  /** The site's player has gone. One that never came is still waited for: another try follows. */
  end(): void {
    clearTimeout(this.#timer);
    this.#stage.release();
    if (!this.site) return;
    this.#leftAt = this.site.facts.currentTime ?? 0;
    this.#isPauseAsked = false;
    this.site = null;
    this.setState(AT_REST);
  }

  #claim(): void {
    if (!this.#owner.current.playsAlong) this.#stage.claim();
  }

  #onPlaying(): void {
    const isNew = !this.#isPauseOpen && !this.#isSeeking;
    this.#isPauseOpen = false;
    this.#isSeeking = false;
    if (!isNew) return;
    this.#claim();
    this.#isAwaited = false;
    this.setState({ isPlaying: true, isStarted: true, showProgress: false });
    this.#owner.current.tell('play');
  }

  #onPaused(): void {
    if (this.#isPauseAsked) {
      this.#isPauseAsked = false;
      this.#confirmPause();
      return;
    }
    const isAfterEnd = this.state.isCompleted && !this.#hasWaitedLong;
    if (isAfterEnd) this.#hasWaitedLong = true;
    this.#isPauseOpen = true;
    clearTimeout(this.#timer);
    this.#timer = setTimeout(
      () => {
        if (this.site?.state !== 'paused') return;
        this.#isPauseOpen = false;
        this.#confirmPause();
      },
      isAfterEnd ? PAUSE_AFTER_END : PASSING_PAUSE,
    );
  }

  #confirmPause(): void {
    this.#stage.release();
    this.setState({ isPlaying: false });
    this.#owner.current.tell('pause');
    if (!this.#leavesFocus) this.#owner.current.focusButton();
    this.#leavesFocus = false;
  }

  #onEnded(): void {
    this.site?.stop();
    this.setState({ isPlaying: false, isCompleted: true });
    this.#stage.release();
    this.#owner.current.tell('ended');
    this.#owner.current.report('End');
  }
}
