import { Parser, type Playlist } from 'm3u8-parser';

import type { TranscriptCue } from '../../controls/transcript/cue.ts';
import { fetchText } from '../../core/fetchText.ts';
import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';

export function parsePlaylist(text: string): Playlist {
  const parser = new Parser();
  parser.push(text);
  parser.end();
  return parser.manifest;
}

/** The subtitles that a stream's main playlist names. */
export async function fetchStreamTracks(address: string): Promise<CaptionTrack[]> {
  const { SUBTITLES = {} } = parsePlaylist(await fetchText(address)).mediaGroups ?? {};
  // The groups of a stream hold the same tracks for its different qualities.
  const tracks = Object.values(SUBTITLES)[0] ?? {};
  return Object.entries(tracks).flatMap(([title, { uri, language }], index) =>
    uri
      ? {
          src: new URL(uri, new URL(address, location.href)).href,
          title,
          label: title,
          lang: language,
          idkey: `transcript-${index}`,
        }
      : [],
  );
}

/** The cues as one file, for saving: the pieces of a stream repeat some. */
export function writeWebVtt(cues: readonly TranscriptCue[]): string {
  const written = cues.map(({ start, end, text }) => `${writeTime(start)} --> ${writeTime(end)}\n${text}\n`);
  return ['WEBVTT\n', ...written].join('\n');
}

function writeTime(seconds: number): string {
  const milliseconds = Math.round(seconds * 1000);
  const hours = Math.floor(milliseconds / 3_600_000);
  return `${String(hours).padStart(2, '0')}:${new Date(milliseconds).toISOString().slice(14, 23)}`;
}
