import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import { extname, join, relative } from 'node:path';

import type { ServiceReply, ServiceRequest } from '../http.ts';

const TYPES: Partial<Record<string, string>> = {
  '.css': 'text/css; charset=utf-8',
  '.csv': 'text/csv; charset=utf-8',
  '.epub': 'application/epub+zip',
  '.html': 'text/html; charset=utf-8',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.m3u8': 'application/vnd.apple.mpegurl',
  '.m4a': 'audio/mp4',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.pdf': 'application/pdf',
  '.png': 'image/png',
  '.srt': 'application/x-subrip',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.vtt': 'text/vtt; charset=utf-8',
  '.webm': 'video/webm',
  '.zip': 'application/zip',
};

/** Lets players of any page use a medium, with or without its cookies. */
export function allowReading({ headers }: Pick<ServiceRequest, 'headers'>): Record<string, string> {
  const { origin } = headers;
  if (!origin) return {};
  return {
    'access-control-allow-origin': origin,
    'access-control-allow-credentials': 'true',
    vary: 'Origin',
  };
}

/** A file of the folder, or the part of it that the request's Range header names. */
export async function sendLibraryFile(
  folder: string,
  path: string,
  { headers }: Pick<ServiceRequest, 'headers'>,
): Promise<ServiceReply> {
  const file = join(folder, path);
  const facts = relative(folder, file).startsWith('..') ? undefined : await stat(file).catch(() => undefined);
  if (!facts?.isFile()) return { status: 404, body: { message: `No such file: ${path}` } };
  const { size } = facts;
  const common = {
    ...allowReading({ headers }),
    'accept-ranges': 'bytes',
    'content-type': TYPES[extname(file).toLowerCase()] ?? 'application/octet-stream',
  };
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(headers.range ?? '') ?? [];
  if (!from && !to) {
    return { headers: { ...common, 'content-length': String(size) }, body: createReadStream(file) };
  }
  const start = from ? Number(from) : Math.max(0, size - Number(to));
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1;
  if (start > end) return { status: 416, headers: { 'content-range': `bytes */${size}` } };
  return {
    status: 206,
    headers: {
      ...common,
      'content-length': String(end - start + 1),
      'content-range': `bytes ${start}-${end}/${size}`,
    },
    body: createReadStream(file, { start, end }),
  };
}
