import { writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { type Cue, writeCaptions } from '../build/captions.ts';

/** A film in pieces: its sizes, soundtracks and captions, whose own playlists lie beside the main one. */
export interface Stream {
  renditions: { playlist: string; width: number; height: number; bitsPerSecond: number }[];
  sounds: { title: string; language: string; playlist: string }[];
  captions: { title: string; language: string; cues: Cue[] }[];
  seconds: number;
}

/** Captions are fetched in pieces of this length. */
const PIECE = 60;
const CODECS = 'avc1.64001f,mp4a.40.2';

/** Writes the main playlist of a stream, and its captions in pieces. */
export function writeStream(folder: string, name: string, stream: Stream): void {
  const sounds = stream.sounds.map(({ title, language, playlist }, index) =>
    toTag('EXT-X-MEDIA:TYPE=AUDIO,GROUP-ID="sound"', title, language, index === 0, playlist),
  );
  const captions = stream.captions.map(({ title, language }) => {
    const playlist = `${name}-captions-${language}.m3u8`;
    return toTag('EXT-X-MEDIA:TYPE=SUBTITLES,GROUP-ID="captions"', title, language, false, playlist);
  });
  const renditions = stream.renditions.flatMap(({ playlist, width, height, bitsPerSecond }) => [
    `#EXT-X-STREAM-INF:BANDWIDTH=${bitsPerSecond},RESOLUTION=${width}x${height},CODECS="${CODECS}",AUDIO="sound",SUBTITLES="captions"`,
    playlist,
  ]);
  const files: [string, string][] = [
    [`${name}.m3u8`, toPlaylist(['#EXT-X-INDEPENDENT-SEGMENTS', ...sounds, ...captions, ...renditions])],
    ...stream.captions.flatMap(({ language, cues }) =>
      cutCaptions(`${name}-captions-${language}`, cues, stream.seconds),
    ),
  ];
  for (const [file, text] of files) writeFileSync(join(folder, file), text);
}

function toTag(start: string, title: string, language: string, isFirst: boolean, playlist: string): string {
  const choice = isFirst ? 'DEFAULT=YES,AUTOSELECT=YES' : 'DEFAULT=NO,AUTOSELECT=NO';
  return `#${start},NAME="${title}",LANGUAGE="${language}",${choice},URI="${playlist}"`;
}

/** A caption that is shown across the border of two pieces stands in both. */
function cutCaptions(name: string, cues: readonly Cue[], seconds: number): [string, string][] {
  const pieces = Array.from({ length: Math.ceil(seconds / PIECE) }, (_, index) => {
    const begin = index * PIECE;
    const end = Math.min(begin + PIECE, seconds);
    const inside = cues.filter((cue) => cue.begin < end && cue.end > begin);
    return { file: `${name}-${index + 1}.vtt`, length: end - begin, text: writeCaptions(inside) };
  });
  const lines = pieces.flatMap(({ file, length }) => [`#EXTINF:${length.toFixed(3)},`, file]);
  const head = [`#EXT-X-TARGETDURATION:${PIECE}`, '#EXT-X-PLAYLIST-TYPE:VOD'];
  return [
    [`${name}.m3u8`, toPlaylist([...head, ...lines, '#EXT-X-ENDLIST'])],
    ...pieces.map(({ file, text }): [string, string] => [file, text]),
  ];
}

export function toPlaylist(lines: string[]): string {
  return ['#EXTM3U', '#EXT-X-VERSION:7', ...lines, ''].join('\n');
}
