import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { makeBook, openReader, shownPage } from '../screen/testReader.tsx';
import * as pageText from '../words/pageText.ts';

vi.mock(import('../words/pageText.ts'), { spy: true });

const HITS = 'reader-search-chosen';

/** The words that stand out in the shown page. */
function chosenWords(): string | undefined {
  const view = shownPage().defaultView as (Window & typeof globalThis) | null;
  const [range] = view?.CSS.highlights.get(HITS) ?? [];
  return (range as Range | undefined)?.toString();
}

beforeEach(async () => {
  localStorage.clear();
  await page.viewport(1300, 700);
});

test('finds words in the whole book by keys alone, and goes on from hit to hit in the pages', async () => {
  const { screen } = await openReader(makeBook(['one', 'two', 'three']));
  await expect.poll(() => shownPage().title).toBe('One');
  await userEvent.keyboard('{Control>}f{/Control}');
  const field = screen.getByRole('textbox', { name: 'Search in this book' });
  await expect.element(field).toHaveFocus();
  await userEvent.keyboard('eep');
  await expect.element(screen.getByText('1 place', { exact: true })).toBeVisible();
  await userEvent.keyboard('{Enter}');
  await expect.poll(() => shownPage().title).toBe('Two');
  await expect.poll(chosenWords).toBe('eep');
  await expect.element(field).toHaveFocus();
  const deep = shownPage().getElementById('deep')!.getBoundingClientRect();
  expect(deep.top).toBeGreaterThan(0);
  expect(deep.bottom).toBeLessThan(700);

  await field.fill('h');
  await expect.element(screen.getByText(/^\d+ places$/)).toBeVisible();
  await expect.element(screen.getByRole('button', { name: /Fourth/ }).first()).toBeVisible();
  await userEvent.keyboard('{ArrowDown}{Enter}');
  await expect.element(screen.getByRole('status').filter({ hasText: /^1 of/ })).toBeVisible();
  await userEvent.keyboard('{F3}');
  await expect.element(screen.getByRole('status').filter({ hasText: /^2 of/ })).toBeVisible();
  await userEvent.keyboard('{F3}');
  await expect.poll(() => shownPage().title).toBe('Two');
  await userEvent.keyboard('{F3}');
  await expect.element(screen.getByRole('status').filter({ hasText: /^4 of/ })).toBeVisible();
  // The next page is read from its start, not from a hit.
  await userEvent.keyboard('{ArrowLeft}');
  await expect.poll(() => shownPage().title === 'One' && shownPage().hasFocus()).toBe(true);
  expect(shownPage().scrollingElement!.scrollTop).toBe(0);

  await field.fill('no such words');
  await expect.element(screen.getByText(/^Nothing found/)).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.element(field).not.toBeInTheDocument();
  expect(chosenWords()).toBeUndefined();
});

test('waits for the hit that follows on the place of reading, when only earlier ones are found yet', async () => {
  const { screen } = await openReader(makeBook(['one', 'two', 'three']), '/books/7/pages/two.xhtml');
  await expect.poll(() => shownPage().title).toBe('Two');
  const { arrive } = holdPages('two.xhtml');
  await userEvent.keyboard('{Control>}f{/Control}');
  await expect.element(screen.getByRole('textbox', { name: 'Search in this book' })).toHaveFocus();
  // The first key waits for the pages before; the second finds them read.
  for (const key of 'th') {
    await userEvent.keyboard(key);
    await expect.element(screen.getByRole('button', { name: /Fourth/ })).toBeVisible();
  }
  await userEvent.keyboard('{Enter}');
  arrive();
  await expect.poll(chosenWords).toBe('th');
  await userEvent.keyboard('{Escape}');
  await expect.poll(() => shownPage().hasFocus()).toBe(true);
  expect(shownPage().title).toBe('Two');
});

test.each([
  { panel: 'beside', width: 1300 },
  { panel: 'over', width: 900 },
])(
  'goes nowhere from $panel the text when other words are begun, or the search is closed, before the first are found',
  async ({ width }) => {
    await page.viewport(width, 700);
    const { screen } = await openReader(makeBook(['one', 'two', 'three']));
    await expect.poll(() => shownPage().title).toBe('One');
    const { arrive } = holdPages();
    await userEvent.keyboard('{Control>}f{/Control}');
    const field = screen.getByRole('textbox', { name: 'Search in this book' });
    await expect.element(field).toHaveFocus();
    await userEvent.keyboard('e{Enter}ep');
    await userEvent.keyboard('{Enter}{Escape}');
    await expect.element(field).not.toBeInTheDocument();
    await screen.getByRole('button', { name: 'Search' }).click();
    await expect.element(field).toBeVisible();
    arrive();
    await expect.element(screen.getByText('1 place', { exact: true })).toBeVisible();
    expect(shownPage().title).toBe('One');
  },
);

/** Has the search wait for the texts of these pages, or of all. */
function holdPages(href = ''): { arrive: () => void } {
  let arrive!: () => void;
  const texts = new Promise<void>((resolve) => (arrive = resolve));
  vi.mocked(pageText.readPageText).mockImplementation(async (book, item) => {
    if (item.href.endsWith(href)) await texts;
    const { readPageText } = await vi.importActual<typeof pageText>('../words/pageText.ts');
    return readPageText(book, item);
  });
  return { arrive };
}
