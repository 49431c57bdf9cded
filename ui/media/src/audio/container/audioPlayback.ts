import type { AnalyticsEvent } from '@velmora/framework/analytics';

import { createPlayback } from '../../controls/playback/createPlayback.ts';
import type { Playback } from '../../controls/playback/playback.ts';
import { Watchable } from '../../controls/playback/watchable.ts';
import { settleClip } from '../../controls/timeline/clip.ts';
import { CaptionTracks } from '../../controls/transcript/captionTracks.ts';
import { settleVolume, toggleVolume } from '../../controls/volume/volumeRules.ts';
import { VolumeStore } from '../../controls/volume/volumeStore.ts';
import { setCookie } from '../../core/setCookie.ts';
import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';
import { describeAudio } from '../audioEvent.ts';
import type { AudioPlayerProps } from './audioPlayerProps.ts';
import { createState, parseChapteringMarkup } from './createState.ts';
import type { PlaybackState } from './playbackState.ts';
import { NO_PENDING_SEEK } from './playbackState.ts';
import { constructPlaylistData, listSources } from './playlist.ts';
import { PlaylistWalk } from './playlistWalk.ts';
import { applyPendingSeek, type SeekCallback, seekMediaElement } from './seeking.ts';

/** What a playback needs of its surroundings. */
export interface PlaybackPlace {
  page: Document;
  dispatch: (event: AnalyticsEvent) => void;
}

/** Types of players without a volume control. Muted in another player, they could never be heard again. */
const WITHOUT_VOLUME = new Set(['assessment', 'audioClipper', 'audioHotspot']);

/**
 * One audio element and everything that is known of its playback. Views draw from the state and act through
 * the methods; hosts receive it through `getRef`.
 */
export class AudioPlayback extends Watchable<PlaybackState> {
  readonly audio: HTMLAudioElement;
  /** Lengths of playlist items by their address. */
  playlistCache: Record<string, { duration: number }> = {};
  readonly playlist: PlaylistWalk;
  readonly tracks: CaptionTracks;
  #props: AudioPlayerProps;
  readonly #place: PlaybackPlace;
  readonly #core: Playback;

  constructor(props: AudioPlayerProps, place: PlaybackPlace) {
    setCookie(place.page, props.setCookie);
    super(createState(props));
    this.#props = props;
    this.#place = place;
    this.audio = place.page.createElement('audio');
    this.audio.dataset.velmoraPlayer = '';
    // A page that is not shown loads nothing.
    this.audio.preload = 'none';
    if (props.crossOrigin) this.audio.crossOrigin = props.crossOrigin;
    this.audio.volume = this.getVolumeValue();
    this.#core = createPlayback(this.audio, {
      readClip: () => this.state,
      // Players without a volume control, too, are as loud as the listener wants it by now.
      readVolume: () => VolumeStore.getVolume(this.#props.volumeScope) !== false && this.getVolumeValue(),
      playsAlong: () => Boolean(this.#props.suppressRegistry),
      report: this.onAnalyticsDispatchCall,
      onPlay: this.#onPlay,
      onPause: this.#onPause,
      onLoaded: this.#onLoaded,
      onTimeUpdate: this.#onTimeUpdate,
      onEnd: this.#onEnd,
    });
    if (props.url) this.#core.load(props.url);
    this.playlist = new PlaylistWalk(this);
    if (props.url) this.playlist.selectByUrl(props.url);
    const { captionOptions = [], transcriptOptions = [] } = this.state;
    this.tracks = new CaptionTracks([...captionOptions, ...transcriptOptions], () => {
      this.#giveUpMissing();
      this.#followCaption();
    });
    props.getRef?.(this);
  }

  get props(): AudioPlayerProps {
    return this.#props;
  }

  /** From here on the page has the element; returns what takes it out again. */
  connect(): () => void {
    const letGo = this.#core.connect();
    if (!this.#props.facelessAudio) this.#place.page.body.append(this.audio);
    return () => {
      letGo();
      this.audio.remove();
    };
  }

  /** The page has come to the screen, or stands ready behind it. */
  show(isShown: boolean): void {
    const { preload, autoPlay } = this.#props;
    this.audio.preload = isShown ? (preload ? 'auto' : 'metadata') : 'none';
    this.audio.autoplay = Boolean(autoPlay) && isShown;
  }

  receive(props: AudioPlayerProps): void {
    const before = this.#props;
    if (before === props) return;
    this.#props = props;
    const update: Partial<PlaybackState> = {};
    if (props.isMinimized !== before.isMinimized) update.isMinimized = props.isMinimized;
    if (props.title !== before.title) update.titleToBeShown = props.title;
    if (props.chapteringMarkup !== before.chapteringMarkup) {
      update.chapteringMarkupParsed = parseChapteringMarkup(props.chapteringMarkup);
    }
    if (props.defaultIsMiniPlayer !== before.defaultIsMiniPlayer) {
      update.isMiniPlayer = props.defaultIsMiniPlayer ?? false;
    }
    const isClipNew = props.startTime !== before.startTime || props.endTime !== before.endTime;
    if (isClipNew) {
      this.pause();
      Object.assign(update, settleClip(props, this.getDuration() || undefined), { hasPlayed: false });
    }
    const hasNewList = before.data !== props.data && describeList(before) !== describeList(props);
    const hasNewSources = before.type === 'audioHotspot' && !hasSameSources(before, props);
    if (Object.keys(update).length > 0) this.setState(update);
    if (isClipNew) this.#core.seek(0);
    if (hasNewList || hasNewSources) {
      const playlistData = constructPlaylistData(props.data, props.getAudioDataHandler, props.childrenField);
      this.playlist.replaceList({ ...playlistData, current: playlistData });
    }
    if (hasNewSources) this.playlist.loadFirstFile();
  }

  play = (): void => this.#core.play();

  pause = (): void => this.#core.pause();

  togglePlay = (): void => {
    if (!this.audio.paused) {
      this.pause();
      return;
    }
    this.setState({ playedByUser: true });
    this.play();
  };

  onEnd = (): void => this.#core.end();

  handlePlaybackRate = (rate: number): void => {
    this.#core.setRate(rate);
    this.setState({ currentPlaybackRate: rate });
  };

  handleRepeatAudio = (): void => this.setState({ repeatAudio: !this.state.repeatAudio });

  clearJustInitatedFlag = (): void => this.setState({ justInitated: false });

  toggleMiniPlayer = (isMiniPlayer: boolean, onDone?: () => void): void => {
    this.setState({ isMiniPlayer: !isMiniPlayer });
    onDone?.();
  };

  handleFullMinimizePlayer = (isFullMiniPlayer: boolean): void =>
    this.setState({ isFullMiniPlayer: Boolean(isFullMiniPlayer) });

  /** Opens and closes the contextual player's transcript. */
  handleAudioToggle = (): void => this.setState({ expanded: !this.state.expanded });

  /** The transcript fades in until its reader scrolls it. */
  scrollTranscript = (): void => {
    if (this.state.transcriptFade) this.setState({ transcriptFade: false });
  };

  /** A title without a track, such as that of "None", turns the captions off. */
  handleCaptionLanguageChange = ({ title }: { title: string }): void => {
    const isThere = this.state.captionOptions?.some((option) => option.title === title);
    this.setState({ captionLanguage: isThere ? title : null });
    if (isThere) this.tracks.load();
    this.#followCaption();
    this.#props.onCaptionEvent?.(this.state.captionLanguage);
  };

  /** Shows a transcript, the last one or the first without a title; a title without a track hides it. */
  openTranscript = (title?: string): void => {
    const tracks = this.getTranscripts();
    const track = tracks.find((one) => one.title === (title ?? this.state.selectedTranscript)) ?? tracks[0];
    this.handleTranscript(title ?? track?.title ?? '');
  };

  handleTranscript = (title: string): void => {
    const isThere = this.getTranscripts().some((track) => track.title === title);
    this.setState({ selectedTranscript: isThere ? title : undefined, showTranscript: isThere });
    if (isThere) this.tracks.load();
  };

  /** Players without transcripts of their own show what the captions say. */
  getTranscripts() {
    const { transcriptOptions, captionOptions = [] } = this.state;
    return transcriptOptions?.length ? transcriptOptions : captionOptions;
  }

  seek = (time: number | string, onDone?: SeekCallback): void => {
    seekMediaElement(this, time, onDone);
  };

  seekAndPlay = (time: number): void => {
    seekMediaElement(this, time, undefined, { playAfter: true });
    this.clearJustInitatedFlag();
    if (this.audio.paused) this.play();
  };

  skipForward = (seconds: number, onDone?: SeekCallback): void => {
    const end = this.state.endTime || this.getDuration() || Infinity;
    const time = Math.min(this.audio.currentTime + seconds, end);
    seekMediaElement(this, time, onDone, { endAtDuration: true });
  };

  skipBack = (seconds: number): void => {
    seekMediaElement(this, Math.max(this.audio.currentTime - seconds, this.state.startTime || 0));
  };

  /** Keeps a clip that was cut, and tells the host. */
  handleClipperCallback = (start: number, end: number, duration: number): void => {
    this.setState({ startTime: start, endTime: end });
    this.#props.clipperCallback?.(start, end, duration);
  };

  onAnalyticsDispatchCall = (action: string, fields: Record<string, unknown> = {}): void => {
    const { analyticsEventData, additionalGaData } = this.#props;
    const { url, titleToBeShown, playlistTitle } = this.state;
    this.#place.dispatch({
      ...describeAudio(action, playlistTitle ?? titleToBeShown, url),
      ...additionalGaData,
      ...analyticsEventData,
      ...fields,
    });
  };

  /** Makes an address the current source. */
  setNewUrl = (url: string, title: string, id: string, fileIndex: number, isPlayed: boolean): void => {
    const isNew = this.#core.load(url, isPlayed);
    this.setState({
      url,
      playlistTitle: title || null,
      playlistCurrentItemId: id,
      currentAudioSrcIndex: fileIndex,
      ...(isNew && { ...NO_PENDING_SEEK, duration: 0, currentTime: 0, showProgress: true }),
    });
  };

  /** Seconds; not a number, or 0, while there is none. */
  getDuration(): number {
    return this.audio.duration;
  }

  getVolumeValue(): number {
    const { volumeScope, defaultVolumeLevel = 1, keepsSmallVolumes, type = '' } = this.#props;
    const stored = VolumeStore.getVolume(volumeScope);
    const volume = settleVolume(stored === false ? defaultVolumeLevel : stored, keepsSmallVolumes);
    return volume === 0 && WITHOUT_VOLUME.has(type) ? toggleVolume(0, 0) : volume;
  }

  #onPlay = (): void => {
    const { page } = this.#place;
    for (const other of page.querySelectorAll('audio')) {
      if (other !== this.audio) other.pause();
    }
    this.setState({ isPlaying: true, hasPlayed: true, justInitated: false });
    this.#props.onPlayEvent?.();
    const { playlistCurrentItemId: id, playlistTitle, titleToBeShown, playedByUser } = this.state;
    const title = playlistTitle ?? titleToBeShown;
    this.#props.onAudioPlay?.(
      { id, title, audioIndex: this.state.currentAudioSrcIndex, playedByUser },
      this.audio,
    );
  };

  #onPause = (): void => {
    this.setState({ isPlaying: false });
    this.#props.onPauseEvent?.();
  };

  #onEnd = (): void => {
    this.#props.onEndEvent?.();
    if (this.state.repeatAudio) this.play();
    else this.setState({ isPlaying: false });
  };

  #onTimeUpdate = (): void => {
    const { state, audio } = this;
    if (state.showProgress || state.afterPendingCurrentTimeUpdate) applyPendingSeek(this);
    this.setState({ currentTime: audio.currentTime });
    this.#followCaption();
    this.#props.onTimeUpdate?.(audio.currentTime, audio.duration);
  };

  #onLoaded = (): void => {
    const { duration } = this.audio;
    const milliseconds = Number.isFinite(duration) ? Math.round(duration * 1000) : 0;
    this.playlistCache[this.state.url ?? ''] = { duration: milliseconds };
    const clip = settleClip(this.state, duration);
    // A clip that would begin after the end has led the element there.
    if (this.state.startTime && !clip.startTime) this.audio.currentTime = 0;
    this.setState({ duration: milliseconds, ...clip });
    applyPendingSeek(this);
  };

  /** Nobody shall wait for words that can't be had; chosen again, they are asked for again. */
  #giveUpMissing(): void {
    const { captionOptions, captionLanguage, selectedTranscript } = this.state;
    const isMissing = (tracks: CaptionTrack[] | undefined, chosen: string | null | undefined) =>
      tracks?.some(({ title, idkey }) => title === chosen && idkey && this.tracks.isMissing(idkey));
    this.setState({
      ...(isMissing(captionOptions, captionLanguage) && { captionLanguage: null }),
      ...(isMissing(this.getTranscripts(), selectedTranscript) && {
        selectedTranscript: undefined,
        showTranscript: false,
      }),
    });
  }

  #followCaption(): void {
    const { captionOptions, captionLanguage, currentCaption } = this.state;
    const track = captionOptions?.find(({ title }) => title === captionLanguage);
    const caption = track?.idkey ? this.tracks.findCaption(track.idkey, this.audio.currentTime) : null;
    if (caption !== currentCaption) this.setState({ currentCaption: caption });
  }
}

/** Hosts may make the same list anew each time that they draw the player, with fields of their own. */
function describeList({ data, titleField = 'title', childrenField = 'children' }: AudioPlayerProps): string {
  const fields = ['list', 'childNodes', 'audio', 'id', 'src', 'title', 'duration', titleField, childrenField];
  return JSON.stringify(data, fields) ?? '';
}

function hasSameSources(before: AudioPlayerProps, after: AudioPlayerProps): boolean {
  const [old, next] = [listSources(before.data?.audio), listSources(after.data?.audio)];
  return next.length === 0 || old.join('\n') === next.join('\n');
}
