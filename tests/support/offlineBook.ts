import { startService } from '@velmora/sandbox';
import type { Page } from 'playwright-core';
import { onTestFinished } from 'vitest';

import { startDrivenApplication } from './drivenApplication.ts';
import { downloadBook, openBook } from './shelf.ts';
import { signIn } from './signIn.ts';

/** A book of the sample student, open in an application of the running test whose service is gone. */
export async function openOfflineBook(title: string): Promise<Page> {
  const service = await startService();
  onTestFinished(() => service.close());
  const application = await startDrivenApplication({ service: service.origin });
  onTestFinished(() => application.stop());
  const page = await application.mainPage();
  await signIn(page);
  await downloadBook(page, title);
  await service.close();
  await openBook(page, title);
  return page;
}
