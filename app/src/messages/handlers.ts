import { access } from 'node:fs/promises';
import { join } from 'node:path';

import type { CookieRecord, NoticeName, Notices, RequestName, Requests } from '@velmora/contract';

import { confine } from '../files/confinement.ts';
import type { FileAccess } from '../files/fileAccess.ts';
import type { ContentHosts } from '../requests/contentHosts.ts';
import type { MainValues } from '../settings/mainValues.ts';
import type { Shell, ShellWindow } from '../shell/index.ts';
import { openExternally } from '../shell/index.ts';

export type RequestHandlers = {
  [Name in RequestName]: (
    payload: Requests[Name]['payload'],
    sender: ShellWindow,
    gone: AbortSignal,
  ) => Promise<Requests[Name]['reply']> | Requests[Name]['reply'];
};

export type NoticeHandlers = {
  [Name in NoticeName]?: (payload: Notices[Name], sender: ShellWindow) => void;
};

/** Registers one handler for each message of the table. */
export function registerHandlers(shell: Shell, requests: RequestHandlers, notices: NoticeHandlers): void {
  for (const [name, handler] of Object.entries(requests)) shell.messages.handle(name, handler as never);
  for (const [name, handler] of Object.entries(notices)) shell.messages.on(name, handler as never);
}

export function fileHandlers(files: FileAccess, hosts: ContentHosts, shell: Shell) {
  return {
    'file-facts': (path: string) => files.facts(path),
    'file-list': (folder: string) => files.list(folder),
    'file-space': (path: string) => files.freeSpace(path),
    'file-make-folder': (path: string) => files.makeFolder(path),
    'file-remove': async (path: string) => {
      const left = await hosts.hostsIn(path);
      await files.remove(path);
      // What a book has stored goes with it.
      await Promise.all(left.map((host) => shell.clearSite(host)));
    },
    'archive-unpack': ({ archivePath, folder }: { archivePath: string; folder: string }) =>
      files.unpack(archivePath, folder),
  };
}

export function cookieHandlers({ cookies }: Shell) {
  return {
    'set-cookie': async ({ sameSite, expirationDate, ...cookie }: CookieRecord) => {
      const expires = typeof expirationDate === 'number' ? expirationDate : Date.parse(expirationDate) / 1000;
      const kind = { no_restriction: 'None', lax: 'Lax', strict: 'Strict' } as const;
      await cookies.set({ ...cookie, expires, sameSite: kind[sameSite] });
    },
    'clear-cookie': async ({ url, name }: { url: string; name: string }) => {
      const address = deliveryAddress(url);
      if (address) await cookies.remove(address, name);
    },
  };
}

/** Pages pass the stored delivery mapping: a source, "##" and the address whose cookies are meant. */
function deliveryAddress(text: string | undefined): string | undefined {
  const address = text?.split('##')[1] ?? text;
  return address && URL.canParse(address) ? address : undefined;
}

/** Which book the reader shows: its folder is what the book scheme serves. */
export function openBookHandler(values: MainValues): RequestHandlers['open-book'] {
  return async (opened) => {
    const root = values.get('USER_DATA_EXTRACTED_PATH') ?? '';
    const folder = opened && (await confine(join(opened.contentPath), [root]));
    // The reader offers a book anew whose files have gone.
    if (folder) await access(folder);
    values.set('bookContentPath', folder ?? undefined);
    values.set('CURRENT_BOOK', opened?.book);
  };
}

/** Addresses that a page's links and scripts open go to the system's own programs. */
export function openLink(address: string): void {
  if (!openExternally(address)) console.warn('A page asked for a window with an address of no use outside.');
}
