import { Readable } from 'node:stream';

import type { Route } from '../http.ts';

const MEBIBYTE = 1024 * 1024;

/** Files that the content servers deliver. */
export function contentRoutes(): Route[] {
  return [
    { method: 'GET', path: '/health/index.html', answer: () => ({ body: 'ok' }) },
    {
      // A file of any size, made up while it is sent.
      method: 'GET',
      path: '/content/filler/:size',
      answer: ({ params }) => {
        const size = Number(params.size);
        return { headers: { 'content-length': String(size) }, body: Readable.from(filler(size)) };
      },
    },
  ];
}

function* filler(size: number): Generator<Buffer> {
  const block = Buffer.alloc(MEBIBYTE, 'velmora ');
  for (let left = size; left > 0; left -= block.length) yield block.subarray(0, Math.min(left, block.length));
}
