import type { AnalyticsEvent } from '@velmora/framework/analytics';
import { eventBus } from '@velmora/framework/bus';
import type { ContentItem } from '@velmora/framework/content';

import { createPlayback } from '../../controls/playback/createPlayback.ts';
import type { Playback } from '../../controls/playback/playback.ts';
import { Watchable } from '../../controls/playback/watchable.ts';
import { describeAudio } from '../audioEvent.ts';
import type { PlaylistItemPayload, PlaylistStatusPayload } from './playlistTopics.ts';

/** The item that was played last, as its host kept it. */
export interface LastPlayed {
  id?: string;
  title?: string;
  startTime?: number;
  parentId?: string;
  chapterId?: string;
  audioIndex?: number | string;
  src?: string | string[];
  currentSrcIndex?: number;
}

export interface PlaylistPlaybackState {
  id: PlaylistItemPayload['id'];
  title?: string | null;
  displayTitle?: ContentItem[] | null;
  /** The file that plays, and all of them when there are several. */
  src?: string;
  originalAudioSrc?: string[];
  currentSrcIndex: number;
  duration?: number | null;
  parentId?: string | null;
  chapterId?: string | null;
  audioIndex?: number | string;
  startTime: number;
  isPlaying: boolean;
  hasPlayed: boolean;
  currentPlaybackRate: number;
  /** Whether the last request came from the page's own audio. */
  isPageAudio: boolean;
}

/** Plays one item of a list at a time. It is told what to play on the bus, and answers there. */
export class PlaylistPlayback extends Watchable<PlaylistPlaybackState> {
  /** The playback of this window, for rows that come after its last report. */
  static current?: PlaylistPlayback;
  readonly audio = document.createElement('audio');
  /** Where items were left: in which of their files, at which second. */
  readonly #places = new Map<PlaylistItemPayload['id'], { file: number; time: number }>();
  readonly #dispatch: (event: AnalyticsEvent) => void;
  readonly #core: Playback;

  constructor(lastPlayed: LastPlayed | undefined, dispatch: (event: AnalyticsEvent) => void) {
    const { src, currentSrcIndex = 0, startTime = 0 } = lastPlayed ?? {};
    super({
      ...pickSource(src, undefined, currentSrcIndex),
      id: lastPlayed?.id ?? null,
      title: lastPlayed?.title,
      parentId: lastPlayed?.parentId,
      chapterId: lastPlayed?.chapterId,
      audioIndex: lastPlayed?.audioIndex ?? '0',
      startTime,
      isPlaying: false,
      hasPlayed: Boolean(lastPlayed?.id),
      currentPlaybackRate: 1,
      isPageAudio: false,
    });
    this.#dispatch = dispatch;
    this.#core = createPlayback(this.audio, {
      report: this.dispatchEvent,
      onPlay: () => this.setState({ isPlaying: true }),
      onPause: this.#onPause,
      onLoaded: this.#onLoaded,
      goOn: this.#goOn,
      onEnd: this.#onEnd,
    });
  }

  /** From here on it hears requests; returns what ends it. */
  connect(): () => void {
    const letGo = this.#core.connect();
    this.audio.dataset.velmoraPlayer = '';
    document.body.append(this.audio);
    PlaylistPlayback.current = this;
    const cancel = eventBus.on('PLAYLIST-PLAYPAUSE', this.#answer);
    return () => {
      cancel();
      if (!this.audio.paused) this.#onPause();
      letGo();
      this.audio.remove();
      PlaylistPlayback.current = undefined;
    };
  }

  /** What a row of an item, or of a chapter, has missed. */
  recall(id: PlaylistItemPayload['id'], chapterId?: string) {
    const { state } = this;
    const isMeant = state.id === id || (chapterId !== undefined && state.parentId === chapterId);
    return { isPlaying: isMeant && state.isPlaying, startTime: this.#places.get(id)?.time };
  }

  /** The player's own request goes the way of all others. */
  handleAudioToggle = (wanted?: boolean): void => {
    const { state } = this;
    if (state.id === null) return;
    const isPlaying = wanted ?? !state.isPlaying;
    this.#request({ isPlaying, startTime: this.audio.currentTime, currentSrcIndex: state.currentSrcIndex });
  };

  handlePlaybackRate = (rate: number): void => {
    this.#core.setRate(rate);
    this.setState({ currentPlaybackRate: rate });
  };

  applyStartTime(): void {
    const { startTime } = this.state;
    if (Number.isFinite(startTime)) this.audio.currentTime = startTime;
  }

  dispatchEvent = (action: string, fields: Record<string, unknown> = {}): void => {
    const { title, src } = this.state;
    this.#dispatch({ ...describeAudio(action, title, src), ...fields });
  };

  #answer = (item: PlaylistItemPayload): void => {
    const { audio, state } = this;
    const isSameItem = item.id === state.id;
    this.#tellTime();
    const wanted = item.startTime ?? 0;
    // Rows know of no files: what they stop or take up again stays in the one where it was.
    const place = wanted > 0 || !item.isPlaying ? this.#places.get(item.id) : undefined;
    // A repeated request goes on where the item is.
    const isGoingOn = isSameItem && audio.currentTime !== 0 && wanted !== 0;
    const startTime = isGoingOn ? audio.currentTime : wanted;
    const source = pickSource(item.src, item.originalAudioSrc, item.currentSrcIndex ?? place?.file ?? 0);
    // Before the state is the new item's: what played until now is told of as it stops.
    if (source.src) this.#core.load(source.src, item.isPlaying);
    if (!item.isPlaying) this.#core.pause();
    this.setState({
      ...source,
      id: item.id,
      title: item.title,
      displayTitle: item.displayTitle,
      parentId: item.parentId,
      chapterId: item.chapterId,
      duration: item.duration,
      audioIndex: item.audioIndex,
      startTime,
      isPlaying: item.isPlaying,
      hasPlayed: true,
      isPageAudio: Boolean(item.isPage),
    });
    eventBus.publish('PLAYLIST-PLAYEROPEN', this.#publishStatus());
  };

  #onPause = (): void => {
    const isUnasked = this.state.isPlaying && !this.audio.ended;
    this.setState({ isPlaying: false });
    this.#tellTime();
    // Rows would go on saying that it plays.
    if (isUnasked) this.#publishStatus();
  };

  /** To the item's next file. */
  #goOn = (): boolean => {
    const { originalAudioSrc = [], currentSrcIndex } = this.state;
    if (currentSrcIndex >= originalAudioSrc.length - 1) return false;
    this.#request({ isPlaying: true, startTime: 0, currentSrcIndex: currentSrcIndex + 1 });
    return true;
  };

  #onEnd = (): void => {
    const { id } = this.state;
    this.setState({ isPlaying: false });
    this.#places.delete(id);
    eventBus.publish('PLAYLIST-UPDATETIME', 0, id);
    // The row that the last report was about waits for another one.
    this.#publishStatus();
    eventBus.publish('PLAYLIST-PLAYPEND', { id });
  };

  #onLoaded = (): void => {
    this.applyStartTime();
    this.setState({ duration: this.audio.duration * 1000 });
  };

  /** Rows go on from there with their next request. */
  #tellTime(): void {
    const { currentTime, ended } = this.audio;
    if (currentTime === 0 || ended) return;
    this.#places.set(this.state.id, { file: this.state.currentSrcIndex, time: currentTime });
    eventBus.publish('PLAYLIST-UPDATETIME', currentTime, this.state.id);
  }

  #request(change: Pick<PlaylistItemPayload, 'isPlaying' | 'startTime' | 'currentSrcIndex'>): void {
    const { id, title, displayTitle, src, duration, parentId, chapterId, audioIndex, originalAudioSrc } =
      this.state;
    eventBus.publish('PLAYLIST-PLAYPAUSE', {
      id,
      title,
      displayTitle,
      src,
      duration,
      parentId,
      chapterId,
      audioIndex,
      originalAudioSrc,
      ...change,
    });
  }

  #publishStatus(): PlaylistStatusPayload {
    const { id, title, displayTitle, duration, startTime, isPlaying, parentId, chapterId } = this.state;
    const { src, originalAudioSrc, currentSrcIndex } = this.state;
    const status: PlaylistStatusPayload = {
      id,
      title,
      displayTitle,
      duration,
      startTime,
      isPlaying,
      parentId,
      chapterId,
      currentSrcIndex,
      src: originalAudioSrc ?? src,
      currentTime: this.audio.currentTime,
      audioIndex: currentSrcIndex,
    };
    eventBus.publish('PLAYLIST-PLAYPAUSE-UPDATE', status);
    return status;
  }
}

/** One file, or the one of a list that an index names; past its end it is the last one. */
function pickSource(src: string | string[] | undefined, files: string[] | undefined, index: number) {
  const list = files ?? (Array.isArray(src) ? src : undefined);
  if (!list) return { src: src as string | undefined, originalAudioSrc: undefined, currentSrcIndex: 0 };
  const currentSrcIndex = Math.min(index, list.length - 1);
  return { src: list[currentSrcIndex], originalAudioSrc: list, currentSrcIndex };
}
