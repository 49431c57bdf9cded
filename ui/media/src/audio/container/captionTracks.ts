import { findCaption, type TranscriptCue } from '../../controls/transcript/cue.ts';
import { TrackLoader } from '../../controls/transcript/trackLoader.ts';
import { MediaConstants } from '../../core/constants/mediaConstants.table.ts';
import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';

/** The tracks of a list, each with a title and a key of its own. */
export function nameTracks(tracks: unknown, kind: 'caption' | 'transcript'): CaptionTrack[] | undefined {
  if (!Array.isArray(tracks)) return undefined;
  return (tracks as CaptionTrack[]).flatMap((track, index) => {
    if (!track?.src) return [];
    const label = track.title || nameLanguage(track.lang) || track.label || '';
    return { ...track, title: label, label, idkey: `${kind}-${index}` };
  });
}

function nameLanguage(code = ''): string | undefined {
  return MediaConstants.LANG_CODE_LABEL[code.toLowerCase()];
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
