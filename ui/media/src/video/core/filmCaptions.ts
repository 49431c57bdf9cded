import { CaptionTracks } from '../../controls/transcript/captionTracks.ts';
import type { TranscriptCue } from '../../controls/transcript/cue.ts';
import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';
import { TrackSegregator } from '../helpers/trackSegregator.ts';
import type { Film } from './film.ts';
import { isStream } from './filmSource.ts';
import type { VideoPlayerState } from './videoPlayerState.ts';

const CAPTION_KEY = 'qor.video.preference.closedCaption';
const TRANSCRIPT_KEY = 'qor.video.preference.transcript';

/** Where cues come from, by the key of their track; nothing until they are there. */
interface CueSource {
  getCues: (idkey: string) => TranscriptCue[] | null;
  getText: (idkey: string) => string | null;
  /** Asks for them, also again for those that were missing. */
  load: () => void;
  isMissing: (idkey: string) => boolean;
}

/** Captions and transcripts of one film: two sets of them, as its described version has its own. */
export class FilmCaptions {
  /** The caption track before the present one. */
  lastActive: string | null = null;
  readonly #film: Film;
  #sources: Record<'captions' | 'transcripts', CueSource | null> = { captions: null, transcripts: null };
  /** What is chosen later holds, also when another quality loads. */
  #hasBegun = false;

  constructor(film: Film) {
    this.#film = film;
    this.prepare();
    film.on('loaded', () => void this.#readStream());
    film.on('loaded', () => this.#applyPreferences());
    // The menu offers no transcript that isn't there.
    let wasOpen = false;
    film.subscribe(() => {
      const isOpening = film.state.showSettings && !wasOpen;
      wasOpen = film.state.showSettings;
      if (isOpening) this.#sources.transcripts?.load();
    });
  }

  /** Sorts the tracks that the host gave; their cues are fetched when one is first wanted. */
  prepare(): void {
    const { transcript, closedCaptions, enableTranscriptSegregation = true } = this.#film.props;
    const isGiven = Boolean(transcript?.length || closedCaptions?.length);
    const captions = closedCaptions?.length ? closedCaptions : transcript;
    const tracks = new TrackSegregator({ enableTranscriptSegregation }).processClosedCaptionTracks(
      transcript ?? [],
      captions ?? [],
    );
    const { unparsedClosedCaptionsForNormal, unparsedClosedCaptionsForAD } = tracks;
    const { unparsedTranscriptsForNormal, unparsedTranscriptsForAD } = tracks;
    this.#sources = {
      captions: this.#load([...unparsedClosedCaptionsForNormal, ...unparsedClosedCaptionsForAD]),
      transcripts: this.#load([...unparsedTranscriptsForNormal, ...unparsedTranscriptsForAD]),
    };
    this.#film.setState({
      closedCaptionsForNormal: unparsedClosedCaptionsForNormal,
      closedCaptionsForAD: unparsedClosedCaptionsForAD,
      transcriptsForNormal: unparsedTranscriptsForNormal,
      transcriptsForAD: unparsedTranscriptsForAD,
      closedCaptionAndTranscriptFromDataForHLS: isGiven && isStream(this.#film.source),
      ...NO_CHOICE,
    });
    this.#hasBegun = false;
  }

  /** The captions of the version that plays, with the audio description or without. */
  listCaptions(): CaptionTrack[] {
    const { closedCaptionsForAD, closedCaptionsForNormal } = this.#film.state;
    return this.#isDescribed() ? closedCaptionsForAD : closedCaptionsForNormal;
  }

  listTranscripts(): CaptionTrack[] {
    const { transcriptsForAD, transcriptsForNormal } = this.#film.state;
    const tracks = this.#isDescribed() ? transcriptsForAD : transcriptsForNormal;
    return tracks.filter(({ idkey = '' }) => !this.#sources.transcripts?.isMissing(idkey));
  }

  /** Shows a track by its key, and remembers it; a key without a track shows none. */
  updateClosedCaptions(key: string): void {
    // Those of a stream may be still to come, and with them what the viewer prefers.
    if (this.listCaptions().length === 0) return;
    if (this.#sources.captions?.isMissing(key)) this.#sources.captions.load();
    const idkey = this.#showCaptions(key);
    this.#film.props.preferenceStore?.save(CAPTION_KEY, idkey);
  }

  #showCaptions(key: string): string {
    const tracks = this.listCaptions();
    const track = tracks.find(({ idkey }) => idkey === key);
    const idkey = track?.idkey ?? 'none';
    const present = this.#film.state[this.#captionKey()];
    if (idkey !== present) this.lastActive = present;
    this.#film.setState({
      ...this.#chooseCaption(idkey),
      ccStatus: Boolean(track),
      toggleCloseCaption: Boolean(track),
      selectedCloseCaptionLabel: track?.label ?? '',
    });
    this.#refresh();
    this.#film.operations.updateReceiverCaptions(idkey);
    return idkey;
  }

  /** "none" closes the transcript and keeps what the viewer prefers; an empty key forgets that too. */
  updateTranscript = (key?: string): void => {
    if (key !== 'none') this.#film.props.preferenceStore?.save(TRANSCRIPT_KEY, key ?? '');
    const idkey = key || 'none';
    const showTranscript = idkey !== 'none';
    this.#film.setState({
      ...this.#chooseTranscript(idkey),
      showTranscript,
    });
    this.#refresh();
    this.#film.props.onShowTranscript?.(showTranscript);
  };

  /** Another version of the film plays: the choices made for it come back. */
  followVersion(): void {
    const { state } = this.#film;
    this.#showCaptions(state[this.#captionKey()]);
    this.updateTranscript(state[this.#transcriptKey()]);
  }

  #isDescribed(): boolean {
    return this.#film.operations?.isAudioDescSelected() ?? false;
  }

  #captionKey(): 'showCaption' | 'showCaptionForAD' {
    return this.#isDescribed() ? 'showCaptionForAD' : 'showCaption';
  }

  #chooseCaption(idkey: string) {
    return this.#isDescribed() ? { showCaptionForAD: idkey } : { showCaption: idkey };
  }

  #chooseTranscript(idkey: string) {
    return this.#isDescribed() ? { selectedTranscriptForAD: idkey } : { selectedTranscript: idkey };
  }

  #transcriptKey(): 'selectedTranscript' | 'selectedTranscriptForAD' {
    return this.#isDescribed() ? 'selectedTranscriptForAD' : 'selectedTranscript';
  }

  /** Takes the cues of the chosen tracks, also when they have come late. */
  #refresh = (): void => {
    this.#leaveMissing();
    const { state } = this.#film;
    const { captions, transcripts } = this.#sources;
    const transcript = state[this.#transcriptKey()];
    this.#film.setState({
      currentCloseCaption: captions?.getCues(state[this.#captionKey()]) ?? null,
      currentTranscription: transcripts?.getCues(transcript) ?? null,
      currentTranscriptionOriginal: transcripts?.getText(transcript) ?? null,
    });
  };

  /** Nobody shall wait for words that don't come. */
  #leaveMissing(): void {
    const { state, operations, props } = this.#film;
    const { captions, transcripts } = this.#sources;
    const [caption, transcript] = [state[this.#captionKey()], state[this.#transcriptKey()]];
    const tell = (tracks: CaptionTrack[], key: string) =>
      operations.getEnqueueSnackbar(tracks.find(({ idkey }) => idkey === key)?.label ?? '', 'missing');
    if (captions?.isMissing(caption)) {
      this.#film.setState({ ...this.#chooseCaption('none'), ...NO_CAPTIONS });
      tell(this.listCaptions(), caption);
    }
    if (transcripts?.isMissing(transcript)) {
      this.#film.setState({ ...this.#chooseTranscript('none'), showTranscript: false });
      tell([...state.transcriptsForNormal, ...state.transcriptsForAD], transcript);
      props.onShowTranscript?.(false);
    }
  }

  #load(tracks: CaptionTrack[]): CueSource | null {
    // The loader wants a title; a track may be named by its language alone.
    const named = tracks.map((track) => ({ ...track, title: track.title || track.label || track.idkey! }));
    return named.length > 0 ? new CaptionTracks(named, this.#refresh) : null;
  }

  /** A stream tells its own subtitles, unless the host gave others. */
  async #readStream(): Promise<void> {
    const { source, state } = this.#film;
    if (!isStream(source) || state.closedCaptionsForNormal.length > 0) return;
    const [{ fetchStreamTracks, writeWebVtt }, { HlsTranscriptParser }] = await Promise.all([
      import('../helpers/streamPlaylist.ts'),
      import('../helpers/hlsTranscriptParser.ts'),
    ]);
    const tracks = await fetchStreamTracks(source.src).catch((error: unknown) => {
      console.warn('The subtitles of a stream are missing:', error);
      return [];
    });
    if (source !== this.#film.source || tracks.length === 0) return;
    const parser = new HlsTranscriptParser(tracks);
    const refresh = this.#refresh;
    let reading: 'not wanted' | 'begun' | 'done' = 'not wanted';
    const cues: CueSource = {
      getCues(idkey) {
        // Long films have hundreds of pieces, which few viewers read.
        if (reading === 'not wanted' && idkey !== 'none') {
          reading = 'begun';
          void parser.fetchAndParseAll(refresh).then(() => {
            reading = 'done';
            refresh();
          });
        }
        return parser.getByIdKey(idkey) ?? null;
      },
      load() {
        if (reading === 'done' && tracks.some(({ idkey = '' }) => cues.isMissing(idkey))) {
          reading = 'not wanted';
        }
      },
      isMissing: (idkey) => reading === 'done' && idkey !== 'none' && !parser.getByIdKey(idkey)?.length,
      getText(idkey) {
        const found = parser.getByIdKey(idkey);
        return found ? writeWebVtt(found) : null;
      },
    };
    this.#sources = { captions: cues, transcripts: cues };
    this.#film.setState({ closedCaptionsForNormal: tracks, transcriptsForNormal: tracks });
    this.#applyPreferences();
  }

  /** What the viewer chose last, once there are tracks to choose from. */
  #applyPreferences(): void {
    const { preferenceStore, launchTranscriptsByDefault, miniPlayer, closedCaption } = this.#film.props;
    const { state } = this.#film;
    const tracks = this.listTranscripts();
    if (this.#hasBegun || this.listCaptions().length + tracks.length === 0) return;
    this.#hasBegun = true;
    const caption = closedCaption || preferenceStore?.get(CAPTION_KEY);
    if (typeof caption === 'string' && state[this.#captionKey()] === 'none' && caption !== 'none') {
      this.updateClosedCaptions(caption);
    }
    if (miniPlayer || state.showTranscript) return;
    const wanted = preferenceStore?.get(TRANSCRIPT_KEY) || launchTranscriptsByDefault;
    if (!wanted) return;
    const track =
      wanted === true ? tracks[0] : tracks.find(({ idkey, label }) => idkey === wanted || label === wanted);
    if (track?.idkey) this.updateTranscript(track.idkey);
  }
}

const NO_CAPTIONS = { ccStatus: false, toggleCloseCaption: false, selectedCloseCaptionLabel: '' };

const NO_CHOICE = {
  showCaption: 'none',
  showCaptionForAD: 'none',
  selectedTranscript: 'none',
  selectedTranscriptForAD: 'none',
  currentCloseCaption: null,
  currentTranscription: null,
  currentTranscriptionOriginal: null,
  showTranscript: false,
  ...NO_CAPTIONS,
} satisfies Partial<VideoPlayerState>;
