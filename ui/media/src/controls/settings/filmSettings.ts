import { MediaConstants } from '../../core/constants/mediaConstants.table.ts';
import type { MediaMessageId } from '../../core/messages/mediaMessages.ts';
import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';
import type { PlaybackRate } from '../rates/playbackRates.table.ts';
import type { AudioDescription, AudioLanguage, LanguageOption, Rendition } from './filmVersions.ts';

/** What the settings menus of film players can set. */
export type SettingId =
  | 'audio'
  | 'caption'
  | 'speed'
  | 'resolution'
  | 'transcripts'
  | 'autoreplay'
  | 'multiLangOptions'
  | 'audioLanguages';

/** What a film offers, what is chosen now, and who takes a choice. What is absent isn't offered. */
export interface SettingsSource {
  audioDescriptions?: readonly AudioDescription[];
  /** Label of the chosen one. */
  selectedAudioDesc?: string;
  onAudioDescs?: (src: string, description: AudioDescription) => void;
  closedCaptions?: readonly CaptionTrack[];
  /** Key of the chosen track, or "none". */
  showCaption?: string;
  /** Without a track, captions go off. */
  onClosedCaptions?: (idkey: string, track?: CaptionTrack) => void;
  transcripts?: readonly CaptionTrack[];
  selectedTranscript?: string;
  onTranscript?: (idkey: string, track?: CaptionTrack) => void;
  playbackRates?: readonly PlaybackRate[];
  currentPlaybackRate?: number;
  onPlaybackRate?: (rate: number) => void;
  resolutions?: readonly Rendition[] | null;
  /** A file is known by the address that plays, a stream by the chosen size: `findRenditionId`. */
  currentResolution?: string;
  onResolutions?: (id: string | undefined, rendition: Rendition) => void;
  enableAutoReplayFeature?: boolean;
  autoReplay?: boolean;
  onAutoReplayChange?: (isOn: boolean) => void;
  /** Languages of the player itself, besides the one that it began with. */
  multiLangOptions?: readonly LanguageOption[];
  defaultLocale?: string;
  selectedLangCode?: string;
  onMultiLangOptionsSelect?: (code: string, option: LanguageOption) => void;
  audioLanguages?: readonly AudioLanguage[] | null;
  selectedAudioLanguage?: string | null;
  onAudioLanguageSelect?: (language: string, option: AudioLanguage) => void;
}

export interface SettingRow {
  label: string;
  isCurrent: boolean;
  choose: () => void;
}

export interface Setting {
  id: SettingId;
  rows: readonly SettingRow[];
  /** The present value, also where no row has it. */
  value: string;
}

/** The text of an id; labels from data have none and stand for themselves. */
interface Say {
  text: (id: MediaMessageId) => string;
  label: (label: string) => string;
}

/** One setting with its rows; none where the film leaves no choice. Each menu has an order and names of its own. */
export function findSetting(id: SettingId, source: SettingsSource, say: Say): Setting | undefined {
  const rows = listRows[id](source, say);
  if (rows.length === 0) return undefined;
  const value = rows.find(({ isCurrent }) => isCurrent)?.label ?? nameOther(id, source) ?? '';
  return { id, rows, value };
}

/** A present value that isn't among the choices. */
function nameOther(id: SettingId, { currentPlaybackRate, selectedLangCode }: SettingsSource) {
  if (id === 'speed' && currentPlaybackRate) return `${currentPlaybackRate}x`;
  return id === 'multiLangOptions' ? findLanguageName(selectedLangCode) : undefined;
}

function findLanguageName(code = ''): string | undefined {
  return MediaConstants.LANG_CODE_LABEL[code.toLowerCase()];
}

/** By which a quality is known: streams keep one address for all. */
export function findRenditionId({ resolutionInPixel, src }: Rendition): string | undefined {
  return src ?? resolutionInPixel;
}

/** What a choice of captions reports as "Toggle CC"; the language is that of the track, if there is one. */
export function describeCaptions(language?: string): Record<string, unknown> {
  if (language === undefined) return { cc_status: false, event_label: 'disabled' };
  return { cc_status: true, event_label: 'enabled', cc_language: language };
}

const listRows: Record<SettingId, (source: SettingsSource, say: Say) => SettingRow[]> = {
  audio: ({ audioDescriptions = [], selectedAudioDesc, onAudioDescs }) =>
    audioDescriptions.map((description) => {
      const { label, src } = description;
      const isCurrent = label === selectedAudioDesc;
      // The film would load anew.
      return { label, isCurrent, choose: () => !isCurrent && onAudioDescs?.(src, description) };
    }),

  caption: ({ closedCaptions, showCaption, onClosedCaptions }, say) =>
    listTracks(closedCaptions, showCaption || 'none', onClosedCaptions, say),

  transcripts: ({ transcripts, selectedTranscript, onTranscript }, say) =>
    listTracks(transcripts, selectedTranscript, onTranscript, say),

  speed: ({ playbackRates = [], currentPlaybackRate = 1, onPlaybackRate }, say) =>
    playbackRates.map(({ label, value }) => ({
      label: say.label(label),
      isCurrent: value === (currentPlaybackRate || 1),
      choose: () => onPlaybackRate?.(value),
    })),

  resolution: ({ resolutions, currentResolution, onResolutions }) =>
    (resolutions ?? []).map((rendition) => {
      const id = findRenditionId(rendition);
      return {
        label: rendition.label,
        isCurrent: id !== undefined && id === currentResolution,
        choose: () => onResolutions?.(id, rendition),
      };
    }),

  autoreplay: ({ enableAutoReplayFeature, autoReplay, onAutoReplayChange }, { text }) =>
    (enableAutoReplayFeature ? [false, true] : []).map((isOn) => ({
      label: text(isOn ? 'AutoReplayOn' : 'AutoReplayOff'),
      isCurrent: isOn === autoReplay,
      choose: () => onAutoReplayChange?.(isOn),
    })),

  multiLangOptions: ({ multiLangOptions = [], defaultLocale, ...source }, { text }) =>
    (multiLangOptions.length > 0 && typeof defaultLocale === 'string'
      ? [describeLocale(defaultLocale, text('Default')), ...multiLangOptions]
      : multiLangOptions
    ).map((option) => ({
      label: option.label,
      isCurrent: option.langCodeActual === source.selectedLangCode,
      choose: () => source.onMultiLangOptionsSelect?.(option.langCodeActual, option),
    })),

  audioLanguages: ({ audioLanguages, selectedAudioLanguage, onAudioLanguageSelect }) =>
    (audioLanguages ?? []).map((option) => ({
      label: option.languageLabel,
      isCurrent: option.language === selectedAudioLanguage,
      choose: () => onAudioLanguageSelect?.(option.language, option),
    })),
};

function listTracks(
  tracks: readonly CaptionTrack[] | undefined,
  current: string | undefined,
  onChoose: ((idkey: string, track?: CaptionTrack) => void) | undefined,
  { text }: Say,
): SettingRow[] {
  if (!tracks?.length) return [];
  const toRow = (idkey: string, label: string, track?: CaptionTrack): SettingRow => ({
    label,
    isCurrent: idkey === current,
    choose: () => onChoose?.(idkey, track),
  });
  return [
    toRow('none', text('None')),
    ...tracks.map((track) => toRow(track.idkey ?? track.title, track.label || track.title, track)),
  ];
}

function describeLocale(code: string, unknown: string): LanguageOption {
  return { langCode: code, langCodeActual: code, label: findLanguageName(code) ?? unknown };
}
