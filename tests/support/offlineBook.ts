import type { Page } from 'playwright-core';

import { openShelf, UNREACHABLE } from './sharedApplication.ts';
import { downloadBook, openBook } from './shelf.ts';
import type { Account } from './signIn.ts';

/** A book of a sample student that was downloaded, open in the shared application while nothing reaches its service. */
export async function openOfflineBook(title: string, account: Account = 'student'): Promise<Page> {
  const { page, service } = await openShelf(account);
  await downloadBook(page, title);
  service.faults.set([UNREACHABLE]);
  await openBook(page, title);
  return page;
}
