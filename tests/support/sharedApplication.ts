import { type Fault, type Service, startService } from '@velmora/sandbox';
import type { Page } from 'playwright-core';
import { afterAll, onTestFailed } from 'vitest';

import { openLibrary } from '../../sandbox/library/index.ts';
import { type DrivenApplication, startDrivenApplication } from './drivenApplication.ts';
import { isRunning } from './processes.ts';
import { type Account, signIn, signOut } from './signIn.ts';

export interface SharedApplication {
  service: Service;
  application: DrivenApplication;
  page: Page;
}

type Product = 'kestro' | 'corvane';

/** Makes the service fail as if nothing reached it. */
export const UNREACHABLE: Fault = { path: '/', status: 503, cutAfter: 0 };

let shared: (SharedApplication & { product: Product; account?: Account }) | undefined;

/**
 * The shelf of the account, in the application that the tests of a file share. It starts with the first of them,
 * and anew after one that has failed or ended it. An account keeps its books, and its places in them.
 */
export async function openShelf(
  account: Account = 'student',
  product: Product = 'kestro',
): Promise<SharedApplication> {
  const opened = await open(product);
  if (opened.account === account) return opened;
  if (opened.account) await signOut(opened.page);
  await signIn(opened.page, account);
  opened.account = account;
  return opened;
}

/** The same before anybody has signed in. */
export async function openSignIn(product: Product = 'kestro'): Promise<SharedApplication> {
  const opened = await open(product);
  if (opened.account) await signOut(opened.page);
  opened.account = undefined;
  return opened;
}

/** Begins with the first page, whether the application runs already or not. */
async function open(product: Product) {
  onTestFailed(end);
  if (shared?.product !== product || !isRunning(shared.application.process)) {
    await end();
    await openLibrary();
    const service = await startService();
    shared = { service, product, ...(await start(service, product)) };
    return shared;
  }
  shared.service.faults.set([]);
  await shared.application.letGo();
  shared.page = await shared.application.mainPage();
  await shared.page.goto('http://velmora.localhost/home');
  const form = shared.page.locator('input[type=email]');
  await form.or(shared.page.getByRole('button', { name: /^Account/ })).waitFor();
  if (await form.isVisible()) shared.account = undefined;
  return shared;
}

/** Starts the shared application again, on all that it has kept. */
export async function restart(): Promise<SharedApplication> {
  const { application, service, product } = shared!;
  await application.stop();
  return Object.assign(shared!, await start(service, product, application.dataFolder));
}

async function start({ origin }: Service, product: Product, dataFolder?: string) {
  const env = { VELMORA_APPLICATION: product };
  const application = await startDrivenApplication({ service: origin, dataFolder, env });
  return { application, page: await application.mainPage() };
}

async function end(): Promise<void> {
  const ended = shared;
  shared = undefined;
  await ended?.application.stop();
  await ended?.service.close();
}
afterAll(end);
