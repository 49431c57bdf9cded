import '../theme/styles.ts';
import { useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { Floating, FloatingArea, NonModalDialog, type WindowBox } from './index.ts';

beforeEach(() => page.viewport(1000, 600));

test('leaves the page behind it in use, with its keys', async () => {
  const close = vi.fn<() => void>();
  const press = vi.fn<() => void>();
  await renderPage(
    <main>
      <button type="button" onClick={press}>
        Behind
      </button>
      <NonModalDialog open onClose={close} title="Tool">
        <a href="#place">A place</a>
      </NonModalDialog>
    </main>,
  );
  await expect.element(page.getByRole('dialog', { name: 'Tool' })).toBeVisible();
  expect(document.activeElement).toBe(document.body);
  await page.getByRole('button', { name: 'Behind' }).click();
  expect(press).toHaveBeenCalledOnce();
  await page.getByRole('button', { name: 'Close' }).click();
  expect(close).toHaveBeenCalledWith();
  await userEvent.keyboard('{Escape}');
  expect(close).toHaveBeenLastCalledWith(expect.anything(), 'escapeKeyDown');
});

interface Card {
  name: string;
  height: number;
  words?: WindowBox;
}

/** A screen with a bar above, over which the cards float that the buttons open. */
function Screen({ cards }: { cards: readonly Card[] }) {
  const [open, setOpen] = useState<readonly string[]>([]);
  return (
    <div style={{ position: 'fixed', inset: '50px 0 0' }}>
      <FloatingArea />
      {cards.map(({ name }) => (
        <button key={name} type="button" onClick={() => setOpen([...open, name])}>
          Open {name}
        </button>
      ))}
      {cards.map(
        ({ name, height, words }) =>
          open.includes(name) && (
            <Floating
              key={name}
              findWords={() => words}
              width="300px"
              least={Math.min(height, 200)}
              onClose={() => setOpen(open.filter((other) => other !== name))}
            >
              <section aria-label={name} style={{ overflow: 'auto' }}>
                <button type="button" style={{ height }}>
                  Use {name}
                </button>
              </section>
            </Floating>
          ),
      )}
    </div>
  );
}

async function openCards(cards: readonly Card[]) {
  await renderPage(<Screen cards={cards} />);
  const boxes = new Map<string, DOMRect>();
  for (const { name } of cards) await page.getByRole('button', { name: `Open ${name}` }).click();
  for (const { name } of cards) {
    boxes.set(name, page.getByRole('region', { name }).element().getBoundingClientRect());
  }
  return boxes;
}

function doMeet(one: DOMRect, other: DOMRect): boolean {
  return one.left < other.right && other.left < one.right && one.top < other.bottom && other.top < one.bottom;
}

test('covers nothing that floats as well, however much is open, and stays in its area', async () => {
  const boxes = await openCards([
    { name: 'player', height: 180 },
    { name: 'note', height: 400 },
    { name: 'answer', height: 700 },
    { name: 'film', height: 150 },
  ]);
  const all = [...boxes.values()];
  for (const [place, box] of all.entries()) {
    expect(all.slice(place + 1).some((other) => doMeet(box, other))).toBe(false);
    expect(box.top).toBeGreaterThanOrEqual(50);
    expect(box.bottom).toBeLessThanOrEqual(600);
  }
});

test('stands in one column where two have no room, and keeps the keys as it moves there', async () => {
  await openCards([
    { name: 'note', height: 400 },
    { name: 'answer', height: 400 },
  ]);
  const use = page.getByRole('button', { name: 'Use answer' });
  use.element().focus();
  await page.viewport(500, 600);
  const box = (name: string) => page.getByRole('region', { name }).element().getBoundingClientRect();
  await expect.poll(() => box('answer').left).toBe(box('note').left);
  expect(box('answer').top).toBeGreaterThan(box('note').bottom);
  await expect.element(use).toHaveFocus();
});

test.each([
  { name: 'beside them', words: { left: 100, right: 500, top: 200, bottom: 220 }, left: 684, top: 200 },
  { name: 'on the other side', words: { left: 600, right: 900, top: 200, bottom: 220 }, left: 16, top: 200 },
  { name: 'below them', words: { left: 50, right: 950, top: 200, bottom: 220 }, left: 684, top: 236 },
  { name: 'above them', words: { left: 50, right: 950, top: 500, bottom: 520 }, left: 684, top: 66 },
])('leaves the words free that it is about: $name', async ({ words, left, top }) => {
  const boxes = await openCards([{ name: 'note', height: 250, words }]);
  expect(boxes.get('note')).toMatchObject({ left, top });
});

test('leaves its words free after they have moved', async () => {
  const Sample = () => (
    <div style={{ position: 'fixed', inset: 0 }}>
      <FloatingArea />
      <p id="words" style={{ position: 'absolute', left: 'calc(100% - 600px)', top: 100, width: 200 }}>
        These words
      </p>
      <Floating findWords={() => document.getElementById('words')!.getBoundingClientRect()}>
        <section aria-label="note" style={{ height: 200 }} />
      </Floating>
    </div>
  );
  await renderPage(<Sample />);
  const note = () => page.getByRole('region', { name: 'note' }).element().getBoundingClientRect();
  const words = () => document.getElementById('words')!.getBoundingClientRect();
  expect(note().left).toBeGreaterThan(words().right);
  document.getElementById('words')!.style.left = 'calc(100% - 300px)';
  await page.viewport(900, 600);
  await expect.poll(() => doMeet(note(), words())).toBe(false);
});

test('closes what was used last by Escape, one after the other', async () => {
  await openCards([
    { name: 'player', height: 100 },
    { name: 'note', height: 100 },
    { name: 'answer', height: 100 },
  ]);
  const note = page.getByRole('region', { name: 'note' });
  const { top } = note.element().getBoundingClientRect();
  await page.getByRole('button', { name: 'Use player' }).click();
  await userEvent.keyboard('{Escape}');
  await expect.element(page.getByRole('region', { name: 'player' })).not.toBeInTheDocument();
  // What is being worked with doesn't move because of it.
  expect(note.element().getBoundingClientRect().top).toBe(top);
  await userEvent.keyboard('{Escape}');
  await expect.element(page.getByRole('region', { name: 'answer' })).not.toBeInTheDocument();
  await expect.element(note).toBeVisible();
});
