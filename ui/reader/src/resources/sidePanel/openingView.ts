import { fileAddress, lastSegment, toRunningAddress } from '@velmora/framework/connection';

import type { ResourceCard } from '../model/resourceCard.ts';

export type ViewKind = 'document' | 'picture' | 'sound' | 'film' | 'web' | 'file';

/** How a resource is shown. */
export interface OpeningView {
  kind: ViewKind;
  address: string;
  fileName: string;
}

const KINDS: Partial<Record<string, ViewKind>> = {
  pdf: 'document',
  txt: 'document',
  png: 'picture',
  jpg: 'picture',
  jpeg: 'picture',
  gif: 'picture',
  webp: 'picture',
  svg: 'picture',
  mp3: 'sound',
  m4a: 'sound',
  ogg: 'sound',
  wav: 'sound',
  mp4: 'film',
  m4v: 'film',
  webm: 'film',
  html: 'web',
  htm: 'web',
};

/**
 * From the local copy where there is one, else from the web. Scripts of a local page run on a host of its own.
 * Nothing for an entry without a sound address.
 */
export function findOpeningView(
  { url = '', downloadLink = '' }: ResourceCard,
  path: string | undefined,
): OpeningView | undefined {
  const remote = url || downloadLink;
  if (!path && !/^https?:\/\//i.test(remote)) return undefined;
  const fileName = lastSegment(path ?? new URL(remote).pathname);
  const [, ending] = /\.(\w+)$/.exec(fileName) ?? [];
  // What has no ending is a page that a server makes.
  const kind = ending ? (KINDS[ending.toLowerCase()] ?? 'file') : 'web';
  if (!path) return { kind, address: remote, fileName };
  const address = fileAddress(path);
  return { kind, address: kind === 'web' ? toRunningAddress(address) : address, fileName };
}
