import { expect, test } from 'vitest';

import { startDrivenApplication } from './support/drivenApplication.ts';

const SERVICE = 'http://127.0.0.1:9';

test('page and menu begin in the same language', async () => {
  const application = await startDrivenApplication({ service: SERVICE });
  const page = await application.mainPage();
  await page.goto('http://velmora.localhost/login?locale=fr-ca');
  await page.getByRole('heading', { name: 'Connexion' }).waitFor();
  expect(await page.getByRole('menubar').getByRole('menuitem').allInnerTexts()).toContain('Aide');
  await application.stop();
});

test('a new language reaches the page and the menu at once, and lasts', async () => {
  const first = await startDrivenApplication({ service: SERVICE });
  let page = await first.mainPage();
  await page.getByRole('button', { name: 'English (US)' }).click();
  await page.getByRole('menuitemradio', { name: 'Deutsch' }).click();
  await page.getByRole('heading', { name: 'Anmelden' }).waitFor();
  await page.getByRole('menuitem', { name: 'Bearbeiten' }).waitFor();
  await first.stop();

  const second = await startDrivenApplication({ service: SERVICE, dataFolder: first.dataFolder });
  page = await second.mainPage();
  await page.getByRole('heading', { name: 'Anmelden' }).waitFor();
  await page.getByRole('menuitem', { name: 'Hilfe' }).click();
  await page.getByRole('menuitem', { name: 'STG' }).waitFor();
  await page.goto('http://velmora.localhost/login?locale=fr-ca');
  await expect.poll(() => page.getByRole('heading').first().innerText()).toBe('Connexion');
  await second.stop();
});
