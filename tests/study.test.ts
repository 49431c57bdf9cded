/*
 * Takes a student through two books, then checks that what they made is still there offline and
 * reaches a second machine. A `Road` names the book and whether mouse or keys are used, and a
 * `Student` turns each step into clicks or key presses accordingly. The service keeps its folder
 * and port over a restart, and the first application's data folder is used for three runs in turn.
 * The notebook's entries are the measure: `made` holds them after the study and `left` after the
 * offline changes, both in the order of the roads.
 */
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { startService } from '@velmora/sandbox';
import type { Locator, Page } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';

import { type DrivenApplication, startDrivenApplication } from './support/drivenApplication.ts';
import { pressByKeys, selectWords } from './support/keys.ts';
import { openBook } from './support/shelf.ts';
import { signIn } from './support/signIn.ts';

/**
 * One book, the page to study in it and the way to work, the same on every machine the student
 * uses.
 */
interface Road {
  title: string;
  /** The page that is studied, and what the reader calls it. */
  pageNumber: string;
  /**
   * Part of the window's title once the page is open, and also the name of a button in the
   * notebook's entries.
   */
  place: string;
  hands: 'mouse' | 'keys';
  /** Where words are seen, for the mouse: in pixels of the window. */
  words?: readonly (readonly [x: number, y: number])[];
}

/** A student at one of their machines. */
class Student {
  /**
   * Belongs to one run of the application, so each start makes new students from the same roads.
   */
  readonly page: Page;
  private readonly road: Road;

  constructor(page: Page, road: Road) {
    this.page = page;
    this.road = road;
  }

  /**
   * Ends only when the title names the place; without that wait the next selection could fall on
   * the page shown before.
   */
  async openBook(): Promise<void> {
    const { title, pageNumber, place } = this.road;
    await openBook(this.page, title);
    await this.use(this.page.getByTitle('Go to page'));
    await this.page.keyboard.type(pageNumber);
    await this.page.keyboard.press('Enter');
    await this.page.waitForFunction((name) => document.title.includes(name), place);
  }

  /** Selects the next words of the page. */
  async select(turn: number): Promise<void> {
    // Turn 1 of the first road gives 569, 227. A road without `words` falls back to 0, 0, which
    // goes unused because its hands are `keys`.
    const [x, y] = this.road.words?.[turn] ?? [0, 0];
    if (this.road.hands === 'keys') await selectWords(this.page);
    else await selectWords(this.page, () => this.page.mouse.dblclick(x, y));
  }

  /**
   * The name has to match in full, so a longer name that contains it isn't taken.
   */
  button(name: string): Locator {
    return this.page.getByRole('button', { name, exact: true });
  }

  async use(control: Locator): Promise<void> {
    if (this.road.hands === 'mouse') await control.click();
    else await pressByKeys(this.page, control);
  }

  /** Closes the editor; then the keys are in the text again. */
  async finish(): Promise<void> {
    await this.use(this.button('Done'));
    // Until the editor is gone, the next keys could still go to it and not to the text.
    await this.button('Done').waitFor({ state: 'hidden' });
  }

  async openPanel(name: string, letter: string): Promise<Locator> {
    // Waits for the button even when keys are used, as a shortcut pressed before the reader is
    // there would be lost.
    await this.button(name).waitFor();
    if (this.road.hands === 'mouse') await this.button(name).click();
    else await this.page.keyboard.press(`Control+${letter}`);
    return this.page.getByRole('complementary', { name });
  }

  /** What the student has made in the book, as the notebook lists it. */
  async listNotes(): Promise<string[]> {
    // Reads what is there at this moment without waiting, and gives an empty list if there is no
    // notebook yet. Callers therefore poll, or wait for an entry first.
    const notebook = this.page.getByRole('complementary', { name: 'Notebook' });
    // Not as they are seen: lines of entries that are yet to be drawn have no breaks.
    const entries = await notebook.getByRole('listitem').allTextContents();
    return entries.filter((entry) => !entry.includes('From your instructor'));
  }

  async closeBook(): Promise<void> {
    await this.button('Back to your books').click();
  }
}

/**
 * The place is the one on the given page, so number and place have to be changed together.
 */
const WAVES = { title: 'Waves and Sound', pageNumber: '2', place: '1.1 A disturbance that travels' };
const MEASURING = { title: 'Measuring Things', pageNumber: '3', place: 'A clock on a string' };

// The second product swaps the hands, so each book is studied both ways. The positions of words
// hold only for the window size set below.
test.each<[product: string, ...roads: Road[]]>([
  [
    'kestro',
    {
      ...WAVES,
      hands: 'mouse',
      words: [
        [474, 171],
        [569, 227],
        [474, 284],
      ],
    },
    { ...MEASURING, hands: 'keys' },
  ],
  [
    'corvane',
    { ...WAVES, hands: 'keys' },
    {
      ...MEASURING,
      hands: 'mouse',
      words: [
        [190, 243],
        [200, 292],
        [180, 457],
      ],
    },
  ],
])('with %s a student studies a book by mouse and one by keys', async (product, ...roads) => {
  // Outlives the service that uses it, so the one started later finds the same account and notes.
  const serviceFolder = mkdtempSync(join(tmpdir(), 'velmora-service-'));
  let service = await startService({ dataFolder: serviceFolder, port: 0 });
  const applications: DrivenApplication[] = [];
  // Runs after a failure too. An application that was already stopped may be stopped again: its
  // exit has been seen, so nothing is left to wait for.
  onTestFinished(async () => {
    await Promise.all(applications.map((application) => application.stop()));
    await service.close();
  });
  // Without a folder this is a new machine; with the folder of an earlier run it is the same
  // machine again.
  const start = async (dataFolder?: string) => {
    const env = { VELMORA_APPLICATION: product };
    const application = await startDrivenApplication({ service: service.origin, dataFolder, env });
    applications.push(application);
    const page = await application.mainPage();
    return { application, page, students: roads.map((road) => new Student(page, road)) };
  };
  const { application, page, students } = await start();
  await signIn(page);
  // Fixes the layout, as the mouse finds its words by pixels.
  await page.setViewportSize({ width: 1380, height: 768 });
  const { keyboard } = page;
  /** What the notebook lists of each book. */
  const made: string[][] = [];
  for (const student of students) {
    await student.openBook();
    await student.select(0);
    await student.use(page.getByRole('radio').first());
    await keyboard.press('Escape');
    await student.select(1);
    await student.use(student.button('New note'));
    await keyboard.type('Try this at home');
    await student.finish();
    await student.select(2);
    await student.use(student.button('New flashcard'));
    await keyboard.type('Ask about it');
    await student.finish();
    // The button's new name shows that the bookmark is set. With the selections of turns 0, 1 and
    // 2 this makes the four entries expected below.
    await keyboard.press('Control+d');
    await student.button('Remove bookmark').waitFor();

    const search = await student.openPanel('Search', 'f');
    await search.getByRole('textbox').waitFor();
    await keyboard.type('the');
    await keyboard.press('Enter');
    // Matches a count such as `1 of 12`, which appears once the search has results.
    await search.getByText(/^\d+ of \d+$/).waitFor();

    await student.openPanel('Notebook', 'j');
    // Assigned within the poll, so it ends up holding the very list that passed.
    let notes: string[] = [];
    // In the order of the page, as soon as the notebook has read that.
    await expect
      .poll(async () => (notes = await student.listNotes()))
      .toEqual([
        expect.any(String),
        expect.any(String),
        expect.stringContaining('Try this at home'),
        expect.stringContaining('Ask about it'),
      ]);
    made.push(notes);
    await student.closeBook();
  }
  // Kept because the offline run is given this same address, and the service has to come back
  // there.
  const { port } = new URL(service.origin);
  await application.stop();
  await service.close();

  // Without a network.
  const offline = await start(application.dataFolder);
  const left: string[][] = [];
  for (const [index, student] of offline.students.entries()) {
    await student.openBook();
    const notebook = await student.openPanel('Notebook', 'j');
    await expect.poll(() => student.listNotes()).toEqual(made[index]);
    const remarked = notebook.getByRole('listitem').filter({ hasText: 'Try this at home' });
    await student.use(remarked.getByRole('button', { name: 'More' }));
    await student.use(offline.page.getByRole('menuitem', { name: 'Delete' }));
    // One of four entries is gone. Undo has to bring it back in its old position, as the whole
    // list is compared next.
    await expect.poll(() => student.listNotes()).toHaveLength(3);
    await student.use(student.button('Undo'));
    await expect.poll(() => student.listNotes()).toEqual(made[index]);
    // A note may be on the words that name the page.
    await student.use(
      notebook.getByRole('listitem').getByRole('button', { name: roads[index]!.place }).first(),
    );
    await student.button('Remove bookmark').waitFor();
    // The same keys that set the bookmark take it away, which leaves three entries for the second
    // machine to find.
    await offline.page.keyboard.press('Control+d');
    await expect.poll(() => student.listNotes()).toHaveLength(3);
    left.push(await student.listNotes());
    await student.closeBook();
  }
  await offline.application.stop();

  service = await startService({ dataFolder: serviceFolder, port: Number(port) });
  // Started only so that the first machine can send its offline changes; nothing is done in its
  // window.
  await start(application.dataFolder);
  // A new folder knows no account, so this machine has to sign in.
  const elsewhere = await start();
  await signIn(elsewhere.page);
  for (const [index, student] of elsewhere.students.entries()) {
    await student.openBook();
    // What the first machine sends may come after the first look.
    const look = async () => {
      // Each look loads the page again and opens the notebook anew, and is repeated every three
      // seconds for up to a minute.
      await elsewhere.page.reload();
      await student.openPanel('Notebook', 'j');
      await elsewhere.page.getByRole('complementary').getByRole('listitem').first().waitFor();
      return student.listNotes();
    };
    await expect.poll(look, { timeout: 60_000, interval: 3000 }).toEqual(left[index]);
    await student.closeBook();
  }
});
