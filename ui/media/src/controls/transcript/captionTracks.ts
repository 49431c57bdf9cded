import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';
import { findCaption, type TranscriptCue } from './cue.ts';
import { TrackLoader } from './trackLoader.ts';

/** Captions and transcripts of one medium, which are fetched when one is first wanted. */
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

  /** Whether a track was asked for in vain. */
  isMissing(idkey: string): boolean {
    return this.#loader?.missing.has(idkey) ?? false;
  }

  /** Asks for all tracks, also again for those that were missing. */
  load(): void {
    if (this.#loader) this.#loader.retry();
    else this.#load();
  }

  #load(): TrackLoader {
    return (this.#loader ??= new TrackLoader(this.#tracks, undefined, this.#onTrack));
  }
}
