import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { startService } from '@velmora/sandbox';
import type { Locator, Page } from 'playwright-core';
import { test } from 'vitest';

import { type DrivenApplication, startDrivenApplication } from './support/drivenApplication.ts';
import { openBook } from './support/shelf.ts';
import { signIn } from './support/signIn.ts';

interface Road {
  product: string;
  title: string;
  /** The page that is studied, and what the reader calls it. */
  pageNumber: string;
  place: string;
  hands: 'mouse' | 'keys';
  /** Where words are seen, for the mouse: in pixels of the window. */
  words?: readonly (readonly [x: number, y: number])[];
}

/** Select the line below. */
const LINE_KEYS = ['Shift+ArrowRight', 'ArrowDown', 'Home', 'Shift+End'];

/** A student at one of their machines. */
class Student {
  readonly page: Page;
  private readonly road: Road;

  constructor(page: Page, road: Road) {
    this.page = page;
    this.road = road;
  }

  async openBook(): Promise<void> {
    const { title, pageNumber, place } = this.road;
    await openBook(this.page, title);
    await this.use(this.page.getByTitle('Go to page'));
    await this.page.keyboard.type(pageNumber);
    await this.page.keyboard.press('Enter');
    await this.page.waitForFunction((name) => document.title.includes(name), place);
  }

  /** Selects the next words of the page, at which the menu opens; a page that has just come may not hear it yet. */
  async select(turn: number): Promise<void> {
    const [x, y] = this.road.words?.[turn] ?? [0, 0];
    const isOpen = () =>
      this.button('New note')
        .waitFor({ timeout: 5000 })
        .then(() => true)
        .catch(() => false);
    do {
      if (this.road.hands === 'mouse') await this.page.mouse.dblclick(x, y);
      else for (const key of LINE_KEYS) await this.page.keyboard.press(key);
    } while (!(await isOpen()));
  }

  button(name: string): Locator {
    return this.page.getByRole('button', { name, exact: true });
  }

  /** By keys alone it must be within reach of Tab. */
  async use(control: Locator): Promise<void> {
    if (this.road.hands === 'mouse') return control.click();
    await control.waitFor();
    const isReached = () => control.evaluate((element) => element === element.ownerDocument.activeElement);
    for (let presses = 0; !(await isReached()); presses += 1) {
      if (presses > 60) throw new Error(`No key leads to ${String(control)}.`);
      await this.page.keyboard.press((await this.page.getByRole('menu').isVisible()) ? 'ArrowDown' : 'Tab');
    }
    await this.page.keyboard.press(
      await control.evaluate((element) => (element.matches('input') ? 'Space' : 'Enter')),
    );
    return undefined;
  }

  /** Closes the editor; then the keys are in the text again. */
  async finish(): Promise<void> {
    await this.use(this.button('Done'));
    await this.button('Done').waitFor({ state: 'hidden' });
  }

  async openPanel(name: string, letter: string): Promise<Locator> {
    await this.button(name).waitFor();
    if (this.road.hands === 'mouse') await this.button(name).click();
    else await this.page.keyboard.press(`Control+${letter}`);
    return this.page.getByRole('complementary', { name });
  }

  /** What the student has made in the book, as the notebook lists it. */
  async listNotes(): Promise<string[]> {
    const notebook = this.page.getByRole('complementary', { name: 'Notebook' });
    // Not as they are seen: lines of entries that are yet to be drawn have no breaks.
    const entries = await notebook.getByRole('listitem').allTextContents();
    return entries.filter((entry) => !entry.includes('From your instructor'));
  }
}

test.for<Road>([
  {
    product: 'kestro',
    title: 'Waves and Sound',
    pageNumber: '2',
    place: '1.1 A disturbance that travels',
    hands: 'mouse',
    words: [
      [474, 171],
      [474, 284],
      [569, 227],
    ],
  },
  {
    product: 'corvane',
    title: 'Waves and Sound',
    pageNumber: '2',
    place: '1.1 A disturbance that travels',
    hands: 'keys',
  },
  {
    product: 'kestro',
    title: 'Measuring Things',
    pageNumber: '3',
    place: 'A clock on a string',
    hands: 'keys',
  },
  {
    product: 'corvane',
    title: 'Measuring Things',
    pageNumber: '3',
    place: 'A clock on a string',
    hands: 'mouse',
    words: [
      [190, 243],
      [200, 292],
      [180, 457],
    ],
  },
])('studies $title of $product by $hands', { concurrent: true }, async (road, { expect, onTestFinished }) => {
  const serviceFolder = mkdtempSync(join(tmpdir(), 'velmora-service-'));
  let service = await startService({ dataFolder: serviceFolder, port: 0 });
  const applications: DrivenApplication[] = [];
  onTestFinished(async () => {
    await Promise.all(applications.map((application) => application.stop()));
    await service.close();
  });
  const start = async (dataFolder?: string) => {
    const env = { VELMORA_APPLICATION: road.product };
    const application = await startDrivenApplication({ service: service.origin, dataFolder, env });
    applications.push(application);
    return { application, student: new Student(await application.mainPage(), road) };
  };
  const { application, student } = await start();
  await signIn(student.page);
  await student.page.setViewportSize({ width: 1380, height: 768 });
  await student.openBook();
  const { keyboard } = student.page;

  await student.select(0);
  await student.use(student.page.getByRole('radio').first());
  await keyboard.press('Escape');
  await student.select(1);
  await student.use(student.button('New note'));
  await keyboard.type('Try this at home');
  await student.finish();
  await student.select(2);
  await student.use(student.button('New flashcard'));
  await keyboard.type('Ask about it');
  await student.finish();
  await keyboard.press('Control+d');
  await student.button('Remove bookmark').waitFor();

  const search = await student.openPanel('Search', 'f');
  await search.getByRole('textbox').waitFor();
  await keyboard.type('the');
  await keyboard.press('Enter');
  await search.getByText(/^\d+ of \d+$/).waitFor();

  await student.openPanel('Notebook', 'j');
  await expect.poll(() => student.listNotes()).toHaveLength(4);
  const made = await student.listNotes();
  expect(made.join()).toContain('Try this at home');
  expect(made.join()).toContain('Ask about it');
  const { port } = new URL(service.origin);
  await application.stop();
  await service.close();

  // Without a network.
  const { application: offline, student: later } = await start(application.dataFolder);
  await later.openBook();
  const notebook = await later.openPanel('Notebook', 'j');
  await expect.poll(() => later.listNotes()).toEqual(made);
  const remarked = notebook.getByRole('listitem').filter({ hasText: 'Try this at home' });
  await later.use(remarked.getByRole('button', { name: 'More' }));
  await later.use(later.page.getByRole('menuitem', { name: 'Delete' }));
  await expect.poll(() => later.listNotes()).toHaveLength(3);
  await later.use(later.button('Undo'));
  await expect.poll(() => later.listNotes()).toEqual(made);
  // A note may be on the words that name the page.
  await later.use(notebook.getByRole('listitem').getByRole('button', { name: road.place }).first());
  await later.button('Remove bookmark').waitFor();
  await later.page.keyboard.press('Control+d');
  await expect.poll(() => later.listNotes()).toHaveLength(3);
  const left = await later.listNotes();
  await offline.stop();

  service = await startService({ dataFolder: serviceFolder, port: Number(port) });
  await start(application.dataFolder);
  const { student: elsewhere } = await start();
  await signIn(elsewhere.page);
  await elsewhere.openBook();
  // What the first machine sends may come after the first look.
  const look = async () => {
    await elsewhere.page.reload();
    await elsewhere.openPanel('Notebook', 'j');
    await elsewhere.page.getByRole('complementary').getByRole('listitem').first().waitFor();
    return elsewhere.listNotes();
  };
  await expect.poll(look, { timeout: 60_000, interval: 2000 }).toEqual(left);
});
