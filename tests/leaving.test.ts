import { mkdtempSync, readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { startService } from '@velmora/sandbox';
import { expect, test } from 'vitest';

import { startDrivenApplication } from './support/drivenApplication.ts';
import { selectWords } from './support/keys.ts';
import { openBook } from './support/shelf.ts';
import { signIn, signOut } from './support/signIn.ts';

test('what was noted last reaches the service before a sign-out, and when the window is closed', async () => {
  const dataFolder = mkdtempSync(join(tmpdir(), 'velmora-service-'));
  const service = await startService({ dataFolder, port: 0 });
  const application = await startDrivenApplication({ service: service.origin });
  const readSent = () => readFileSync(join(dataFolder, 'notes.jsonl'), 'utf8');
  const countSent = () => readSent().split('"annotationType":"Bookmark"').length - 1;
  const page = await application.mainPage();
  const bookmark = async (pageNumber: string, title: string) => {
    await signIn(page);
    await openBook(page, 'Waves and Sound');
    await page.getByTitle('Go to page').click();
    await page.keyboard.type(pageNumber);
    await page.keyboard.press('Enter');
    await page.waitForFunction((name) => document.title.includes(name), title);
    await page.getByRole('button', { name: 'Bookmark this place' }).click();
    await page.getByRole('button', { name: 'Remove bookmark' }).waitFor();
  };

  await bookmark('4', 'The measures of a wave');
  await page.getByRole('button', { name: 'Back to your books' }).click();
  await signOut(page);
  expect(countSent()).toBe(1);

  await bookmark('5', 'The speed of a wave');
  const words = page.frameLocator('#contentIframe').locator('p').first();
  await selectWords(page, () => words.dblclick({ position: { x: 30, y: 10 } }));
  await page.getByRole('button', { name: 'New note' }).click();
  await page.keyboard.type('Begun and left open');
  const ended = new Promise((resolve) => void application.process.once('exit', resolve));
  await page.close();
  await ended;
  expect(countSent()).toBe(2);
  expect(readSent()).toContain('Begun and left open');
  await service.close();
});
