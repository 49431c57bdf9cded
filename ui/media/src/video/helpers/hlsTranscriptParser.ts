import { parse as parseWebVtt } from 'node-webvtt/lib/parser.js';

import { dropWordTimes, type TranscriptCue } from '../../controls/transcript/cue.ts';
import { MediaUrlUtils } from '../../core/devices/mediaUrlUtils.ts';
import { fetchText } from '../../core/fetchText.ts';
import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';
import { parsePlaylist } from './streamPlaylist.ts';

/** A playlist that failed is asked for once more after this time. */
const RETRY_DELAY = 1000;

/** Reads the subtitles of a stream, which come in many pieces, into one list of cues for each track. */
export class HlsTranscriptParser {
  readonly transcripts: readonly CaptionTrack[];
  readonly transcriptsParsed: Record<string, TranscriptCue[]> = {};
  readonly transcriptsOriginal: Record<string, string[]> = {};
  readonly transcriptsProcessed: CaptionTrack[] = [];
  isFirstAttempt = true;

  constructor(transcripts: readonly CaptionTrack[]) {
    this.transcripts = transcripts;
  }

  /** `onTrack` is told of every track that has come. It always ends; a track that fails has no cues. */
  async fetchAndParseAll(onTrack?: () => void, tracks = this.transcripts): Promise<void> {
    const failed: CaptionTrack[] = [];
    await Promise.all(
      tracks.map(async (track) => {
        try {
          await this.subtitleHandler(await fetchTwice(track.src), track);
          onTrack?.();
        } catch (error) {
          console.warn('Error', error);
          failed.push(track);
        }
      }),
    );
    if (failed.length === 0 || !this.isFirstAttempt) return;
    this.isFirstAttempt = false;
    await new Promise((resolve) => setTimeout(resolve, RETRY_DELAY));
    await this.fetchAndParseAll(onTrack, failed);
  }

  /** Reads one track from the text of its playlist. */
  async subtitleHandler(playlist: string, track: CaptionTrack): Promise<void> {
    const key = track.idkey ?? track.title;
    const { segments = [] } = parsePlaylist(playlist);
    const texts = await this.fetchVttFromSubtitleManifest(segments, track);
    this.transcriptsParsed[key] = joinCues(texts.map(readCues));
    this.transcriptsOriginal[key] = texts;
    this.transcriptsProcessed.push(track);
  }

  /** The pieces in their order; one that can't be had is empty. */
  fetchVttFromSubtitleManifest(segments: readonly { uri: string }[], track: CaptionTrack): Promise<string[]> {
    return Promise.all(
      segments.map(async ({ uri }) => {
        try {
          return await fetchText(findPiece(uri, track.src));
        } catch {
          // As the address is meant where it isn't beside the playlist.
          const address = new URL(uri, new URL(track.src, location.href)).href;
          return fetchText(address).catch(() => '');
        }
      }),
    );
  }

  getByIdKey(idkey: string): TranscriptCue[] | undefined {
    return this.transcriptsParsed[idkey];
  }

  getOriginalByIdKey(idkey: string): string[] | undefined {
    return this.transcriptsOriginal[idkey];
  }
}

function fetchTwice(address: string): Promise<string> {
  return fetchText(address).catch(() => fetchText(address));
}

/** Pieces lie beside their playlist, also those whose address begins with a slash. */
function findPiece(uri: string, playlist: string): string {
  const base = MediaUrlUtils.isAbsoluteUrl(playlist) && MediaUrlUtils.getBasePath(playlist);
  if (MediaUrlUtils.isAbsoluteUrl(uri) || !base) return uri;
  return `${base}/${uri}`;
}

function readCues(text: string): TranscriptCue[] {
  try {
    return dropWordTimes(parseWebVtt(text, { strict: true, meta: true }).cues);
  } catch {
    // What comes in place of a piece is no reason to lose the others.
    return [];
  }
}

/** A cue that lasts beyond its piece stands in the next one too. */
function joinCues(pieces: readonly TranscriptCue[][]): TranscriptCue[] {
  const joined: TranscriptCue[] = [];
  pieces.forEach((cues, piece) => {
    cues.forEach((cue, index) => {
      const last = joined.at(-1);
      const isRepeated =
        index === 0 && last?.start === cue.start && last.end === cue.end && last.text === cue.text;
      if (!isRepeated) joined.push({ ...cue, identifier: `${piece}.${index}` });
    });
  });
  return joined;
}
