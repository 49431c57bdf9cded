import type { IncomingMessage } from 'node:http';

import { BOOK_ROUTE, FILE_ROUTE } from '@velmora/contract';

import type { FileAccess } from '../files/fileAccess.ts';
import type { MainValues } from '../settings/mainValues.ts';
import type { Ask } from '../shell/index.ts';
import type { ContentHosts } from './contentHosts.ts';
import type { RedirectFacts } from './redirectRequest.ts';

/** What the answers to the pages' requests are made from. */
export interface RequestFacts {
  pageFolder: string;
  values: MainValues;
  files: FileAccess;
  hosts: ContentHosts;
  /** Which scripts the main page may run, and which the documents of books in the application's origin. */
  scriptPolicies: { page: string; book: string };
  /** Address of the development server, when it serves the pages instead of the page folder. */
  developmentServer?: string;
  /** The session's way to the network. */
  ask: Ask;
  /** Value of the content-delivery token cookie. */
  readToken: () => Promise<string | undefined>;
  /** Whether the key is that of a trusted page. */
  isFromPage: (key: string) => boolean;
}

export function redirectFacts({ values, pageFolder }: RequestFacts): RedirectFacts {
  return {
    pageFolder,
    isProduction: values.get('IS_PRODUCTION') ?? true,
    contentType: values.get('CURRENT_BOOK')?.contentType,
  };
}

/** Whether a document of a book asks for the address, and not one of the application's own. */
export function isAskedByBook({ headers }: IncomingMessage, { origin }: URL): boolean {
  const { referer = '' } = headers;
  return [FILE_ROUTE, BOOK_ROUTE].some((route) => referer.startsWith(origin + route));
}
