import { createReadStream } from 'node:fs';
import { open } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { pipeline } from 'node:stream/promises';

/** Answers with a file, or with the byte range that is asked for; 404 when there is no such file. */
export async function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
  headers: Record<string, string>,
): Promise<void> {
  const file = await open(path).catch(() => undefined);
  const facts = await file?.stat();
  if (!file || !facts?.isFile()) {
    await file?.close();
    response.writeHead(404).end();
    return;
  }
  const range = readRange(request.headers.range, facts.size);
  if (range === 'unsatisfiable') {
    await file.close();
    response.writeHead(416, { 'content-range': `bytes */${facts.size}` }).end();
    return;
  }
  const { start, end } = range ?? { start: 0, end: facts.size - 1 };
  response.writeHead(range ? 206 : 200, {
    ...headers,
    'accept-ranges': 'bytes',
    'content-length': end - start + 1,
    ...(range ? { 'content-range': `bytes ${start}-${end}/${facts.size}` } : {}),
  });
  if (request.method === 'HEAD' || facts.size === 0) {
    await file.close();
    response.end();
    return;
  }
  // A page that stops listening ends the stream early, which is no failure.
  await pipeline(createReadStream('', { fd: file, start, end }), response).catch(() => response.destroy());
}

function readRange(
  header: string | undefined,
  size: number,
): { start: number; end: number } | 'unsatisfiable' | undefined {
  const match = /^bytes=(\d*)-(\d*)$/.exec(header ?? '');
  if (!match || (!match[1] && !match[2])) return undefined;
  const [, first, last] = match;
  const start = first ? Number(first) : Math.max(0, size - Number(last));
  const end = first && last ? Math.min(Number(last), size - 1) : size - 1;
  return start > end || start >= size ? 'unsatisfiable' : { start, end };
}
