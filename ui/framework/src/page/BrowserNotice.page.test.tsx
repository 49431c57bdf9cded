/*
 * Follows the notice for an unsupported system through its two ways of closing: skipping lasts
 * until the next mount, while the other button is remembered in localStorage.
 */
import { IntlProvider } from 'react-intl';
import { afterEach, expect, test } from 'vitest';
import { render } from 'vitest-browser-react';

import { loadTexts } from '../texts/catalogue.tsx';
import { FrameworkInternationalSupport } from '../texts/frameworkInternationalSupport.ts';
import { BrowserNotice } from './BrowserNotice.tsx';

/**
 * NT 6.1 is Windows 7. The Chrome version is recent enough for the browser to pass, which leaves
 * the system as the finding.
 */
const WINDOWS_7 = 'Mozilla/5.0 (Windows NT 6.1) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/150.0.0.0';

afterEach(() => localStorage.clear());

/**
 * The German texts have to be loaded before getMessages is asked for them.
 */
async function show(userAgent: string) {
  await loadTexts('de');
  return render(
    <IntlProvider locale="de" messages={FrameworkInternationalSupport.getInstance().getMessages('de')}>
      <BrowserNotice userAgent={userAgent} requirementsAddress="https://example.org/requirements" />
    </IntlProvider>,
  );
}

test('names the system and what would help, until the user has read it', async () => {
  const screen = await show(WINDOWS_7);
  const notice = screen.getByRole('alert');
  await expect.element(notice).toHaveTextContent('Ihr Betriebssystem (Windows 7) wird nicht unterstützt');
  await expect
    .element(screen.getByRole('link', { name: 'unterstützten Betriebssystem und Webbrowser' }))
    .toHaveAttribute('href', 'https://example.org/requirements');

  await screen.getByRole('button', { name: 'Vorerst überspringen' }).click();
  // The locator searches again at this point, so an empty list means that the alert has gone.
  expect(notice.elements()).toEqual([]);
  await screen.unmount();

  const again = await show(WINDOWS_7);
  await again.getByRole('button', { name: 'Nicht mehr anzeigen' }).click();
  await again.unmount();
  // The same user agent gives the same finding as the one dismissed, so nothing appears.
  const later = await show(WINDOWS_7);
  expect(later.getByRole('alert').elements()).toEqual([]);
});
