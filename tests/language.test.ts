import { expect, test } from 'vitest';

import { openSignIn, restart, UNREACHABLE } from './support/sharedApplication.ts';

test('page and menu begin in the same language', async () => {
  const { page } = await openSignIn();
  await page.goto('http://velmora.localhost/login?locale=fr-ca');
  await page.getByRole('heading', { name: 'Connexion' }).waitFor();
  expect(await page.getByRole('menubar').getByRole('menuitem').allInnerTexts()).toContain('Aide');
});

test('a new language reaches the page and the menu at once, and lasts', async () => {
  let { page, service } = await openSignIn();
  service.faults.set([UNREACHABLE]);
  await page.getByRole('button', { name: 'English (US)' }).click();
  await page.getByRole('menuitemradio', { name: 'Deutsch' }).click();
  await page.getByRole('heading', { name: 'Anmelden' }).waitFor();
  await page.getByRole('menuitem', { name: 'Bearbeiten' }).waitFor();

  ({ page } = await restart());
  await page.getByRole('heading', { name: 'Anmelden' }).waitFor();
  await page.getByRole('menuitem', { name: 'Hilfe' }).click();
  await page.getByRole('menuitem', { name: 'STG' }).waitFor();
  await page.goto('http://velmora.localhost/login?locale=fr-ca');
  await expect.poll(() => page.getByRole('heading').first().innerText()).toBe('Connexion');
});
