import { parse as parseWebVtt } from 'node-webvtt/lib/parser.js';

import { fetchText } from '../../core/fetchText.ts';
import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';
import { SubtitleConverter } from '../../core/subtitles/subtitleConverter.ts';
import { dropWordTimes, type TranscriptCue } from './cue.ts';

export interface ParsedTrack {
  parsed: TranscriptCue[];
  /** The WebVTT text that the cues were read from. */
  original: string;
}

type ReadyCallback = (isFailure: boolean) => void;

/** Loads the tracks of one medium; until one is there, or when it fails, the lookups give null for it. */
export class TrackLoader {
  transcriptParsed: Record<string, TranscriptCue[]> = {};
  transcriptOriginal: Record<string, string> = {};
  /** Keys of the tracks that can't be had. */
  readonly missing = new Set<string>();
  readonly transcripts: readonly CaptionTrack[];
  readonly #onTrack?: () => void;

  /** `onTrack` is told of every track that has come, and of every one that won't. */
  constructor(transcripts: readonly CaptionTrack[], onReady?: ReadyCallback, onTrack?: () => void) {
    this.transcripts = transcripts;
    this.#onTrack = onTrack;
    this.fetchAndParseAll(onReady);
  }

  /** The callback is told of each failure, and of the last track of the list, whatever the others do. */
  fetchAndParseAll(onReady?: ReadyCallback, tracks = this.transcripts ?? []): void {
    for (const track of tracks) {
      if (!track.src || !track.title) continue;
      const key = readKey(track);
      const miss = () => {
        this.missing.add(key);
        this.#onTrack?.();
      };
      const take = (isFailure: boolean, cues?: TranscriptCue[], original?: string) => {
        if (isFailure || !cues || original === undefined) {
          miss();
          onReady?.(true);
          return;
        }
        this.transcriptParsed[key] = cues;
        this.transcriptOriginal[key] = original;
        this.#onTrack?.();
        if (track === this.transcripts.at(-1)) onReady?.(false);
      };
      this.fetchAndParse(track.src, take, miss);
    }
  }

  /** Asks again for the tracks that couldn't be had. */
  retry(): void {
    const tracks = this.transcripts.filter((track) => this.missing.delete(readKey(track)));
    this.fetchAndParseAll(undefined, tracks);
  }

  fetchAndParse(
    address: string,
    onDone: (isFailure: boolean, cues?: TranscriptCue[], original?: string) => void,
    onMiss?: () => void,
  ): void {
    const read = (_isFailure: false, text: string) => {
      const track = text.startsWith('WEBVTT') && this.parse(text);
      if (track) onDone(false, track.parsed, track.original);
      else onDone(true);
    };
    this.fetch(address, read, onMiss);
  }

  /** A request that fails is no answer. */
  fetch(address: string, onDone: (isFailure: false, text: string) => void, onMiss?: () => void): void {
    void fetchText(toSecureAddress(address)).then(
      (text) => onDone(false, text),
      (error: unknown) => {
        console.warn('A track can’t be loaded:', error);
        onMiss?.();
      },
    );
  }

  /** Reads WebVTT, or SRT that has no signature; false without a single usable cue. */
  parse(text: string): ParsedTrack | false {
    try {
      return readCues(text);
    } catch (error) {
      if (!(error as Error).message.startsWith('Must start with')) return false;
      const converted = SubtitleConverter.srt2webvtt(text);
      return readCues(converted);
    }
  }

  getByIdKey(idkey: string): TranscriptCue[] | null {
    return this.transcriptParsed[idkey] ?? null;
  }

  getIdKeyByLabel(label: string): string {
    return this.transcripts?.find((track) => track.label === label)?.idkey ?? 'none';
  }

  getOriginalByIdKey(idkey: string): string | null {
    return this.transcriptOriginal[idkey] ?? null;
  }
}

function readKey({ idkey, title }: CaptionTrack): string {
  return idkey ?? title;
}

function readCues(text: string): ParsedTrack | false {
  const { cues } = parseWebVtt(text, { strict: false });
  return cues.length > 0 && { parsed: dropWordTimes(cues), original: text };
}

/** What a service on this machine sends leaves it on no way. */
const LOOPBACK = /^(?:localhost|127(?:\.\d+){3}|\[::1\])$/;

/** The pages' own files have no secure address, and are there without a network. */
function toSecureAddress(address: string): string {
  const { origin, hostname = '' } = URL.parse(address, location.href) ?? {};
  const isHere = origin === location.origin || LOOPBACK.test(hostname);
  return isHere ? address : address.replace('http://', 'https://');
}
