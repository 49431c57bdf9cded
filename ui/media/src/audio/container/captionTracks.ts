import { findCaption, type TranscriptCue } from '../../controls/transcript/cue.ts';
import { TrackLoader } from '../../controls/transcript/trackLoader.ts';
import { LANGUAGE_NAMES } from '../../core/constants/languageNames.table.ts';
import { MediaConstants } from '../../core/constants/mediaConstants.table.ts';
import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';

/** The tracks of a list, each with a title and a key of its own; one that nothing names can't be chosen. */
export function nameTracks(tracks: unknown, kind: 'caption' | 'transcript'): CaptionTrack[] | undefined {
  if (!Array.isArray(tracks)) return undefined;
  return (tracks as CaptionTrack[]).flatMap((track, index) => {
    if (!track?.src) return [];
    const label = track.title || nameByLanguage(track);
    return label ? { ...track, title: label, label, idkey: `${kind}-${index}` } : [];
  });
}

function nameByLanguage({ lang = '', label }: CaptionTrack): string | undefined {
  const code = lang.toLowerCase();
  return MediaConstants.LANG_CODE_LABEL[code] ?? (label || LANGUAGE_NAMES.set1[code.split('-')[0]!]);
}

/** Captions and transcripts of one audio, which are fetched when one is first wanted. */
export class CaptionTracks {
  #loader?: TrackLoader;
  readonly #tracks: readonly CaptionTrack[];
  readonly #onTrack: () => void;

  constructor(tracks: readonly CaptionTrack[], onTrack: () => void) {
    this.#tracks = tracks;
    this.#onTrack = onTrack;
  }

  getCues(idkey: string): TranscriptCue[] | null {
    return this.#load().getByIdKey(idkey);
  }

  getText(idkey: string): string | null {
    return this.#load().getOriginalByIdKey(idkey);
  }

  findCaption(idkey: string, time: number): TranscriptCue | null {
    return findCaption(this.getCues(idkey) ?? [], time) ?? null;
  }

  #load(): TrackLoader {
    return (this.#loader ??= new TrackLoader(this.#tracks, undefined, this.#onTrack));
  }
}
