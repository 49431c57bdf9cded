import type { Locator, Page } from 'playwright-core';

/** Presses a control as one does without a mouse: it must be within reach of Tab. */
export async function pressByKeys(page: Page, control: Locator): Promise<void> {
  await control.waitFor();
  const isReached = () => control.evaluate((element) => element === element.ownerDocument.activeElement);
  for (let presses = 0; !(await isReached()); presses += 1) {
    if (presses > 60) throw new Error(`No key leads to ${String(control)}.`);
    await page.keyboard.press((await page.getByRole('menu').isVisible()) ? 'ArrowDown' : 'Tab');
  }
  await page.keyboard.press(
    await control.evaluate((element) => (element.matches('input') ? 'Space' : 'Enter')),
  );
}

/** Selects the line below. */
async function selectLine({ keyboard }: Page): Promise<void> {
  for (const key of ['Shift+ArrowRight', 'ArrowDown', 'Home', 'Shift+End']) await keyboard.press(key);
}

/** Selects words, at which the menu opens; a page that has just come may not hear it yet. */
export async function selectWords(page: Page, select = () => selectLine(page)): Promise<void> {
  const isOpen = () =>
    page
      .getByRole('button', { name: 'New note', exact: true })
      .waitFor({ timeout: 2000 })
      .then(() => true)
      .catch(() => false);
  do await select();
  while (!(await isOpen()));
}
