import { readFileSync, writeFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';

import { ffmpeg, measureSound } from './sound.ts';
import { toPlaylist } from './streamFiles.ts';

/** In seconds. */
export const PIECE = 4;

/**
 * Codes a film or sound as one file that plays as it is, and writes a playlist for each of its tracks, which
 * names the track's pieces by their bytes. So a stream can have other soundtracks than the file.
 */
export function cutIntoPieces(file: string, playlists: Record<number, string>, coding: string[]): void {
  const flags = 'empty_moov+default_base_moof+separate_moof';
  ffmpeg(...coding, '-f', 'mp4', '-movflags', flags, '-frag_duration', String(PIECE * 1_000_000), file);
  const seconds = measureSound(file);
  const pieces = listPieces(readFileSync(file));
  for (const [track, name] of Object.entries(playlists)) {
    const head = `${name}-head.mp4`;
    writeHead(file, Number(track), join(dirname(file), head));
    const lines = pieces
      .filter((piece) => piece.track === Number(track))
      .flatMap(({ begin, length }, index) => [
        `#EXTINF:${Math.min(PIECE, seconds - index * PIECE).toFixed(3)},`,
        `#EXT-X-BYTERANGE:${length}@${begin}`,
        basename(file),
      ]);
    const playlist = toPlaylist([
      `#EXT-X-TARGETDURATION:${PIECE}`,
      '#EXT-X-PLAYLIST-TYPE:VOD',
      `#EXT-X-MAP:URI="${head}"`,
      ...lines,
      '#EXT-X-ENDLIST',
    ]);
    writeFileSync(join(dirname(file), `${name}.m3u8`), playlist);
  }
}

/** A piece is a box "moof" that describes one track, and the box "mdat" behind it. */
function listPieces(film: Buffer): { track: number; begin: number; length: number }[] {
  const pieces = [];
  for (let begin = 0; begin < film.length; begin += film.readUInt32BE(begin)) {
    if (film.toString('latin1', begin + 4, begin + 8) !== 'moof') continue;
    const size = film.readUInt32BE(begin);
    // The track's number stands behind the heads of the boxes "moof", "mfhd", "traf" and "tfhd".
    const track = film.readUInt32BE(begin + 44);
    pieces.push({ track, begin, length: size + film.readUInt32BE(begin + size) });
  }
  return pieces;
}

/** What a player must know of a track before its first piece. */
function writeHead(file: string, track: number, target: string): void {
  const only = ['-map', `0:${track - 1}`, '-c', 'copy', '-streamid', `0:${track}`];
  const numbers = ['-use_stream_ids_as_track_ids', '1', '-movflags', 'empty_moov+default_base_moof'];
  ffmpeg('-i', file, '-t', '0', ...only, '-f', 'mp4', ...numbers, target);
  const film = readFileSync(target);
  const end = film.indexOf('moof', 0, 'latin1');
  if (end > 0) writeFileSync(target, film.subarray(0, end - 4));
}
