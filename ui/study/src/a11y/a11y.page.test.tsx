import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page, userEvent } from 'vitest/browser';

import { enableGridHandler } from './gridHandler.ts';
import { Tab, TabList, Tabpanel, Tabs } from './tabs.tsx';

/** Three columns; the last row has two buttons. */
async function openGrid(verticalRows = false) {
  const names = [
    ['a', 'b', 'c'],
    ['d', 'e', 'f'],
    ['g', 'h'],
  ];
  const { container } = await render(
    <div>
      {names.flat().map((name) => (
        <button key={name} type="button" tabIndex={-1}>
          {name}
        </button>
      ))}
    </div>,
  );
  const buttons = [...container.querySelectorAll('button')];
  const grid = names.map((row) => row.map((name) => buttons.find((one) => one.textContent === name)!));
  const undo = enableGridHandler(container, grid, { verticalRows });
  grid[0]![0]!.focus();
  return { undo, container, focused: () => document.activeElement?.textContent };
}

test.each([
  { keys: '{ArrowRight}{ArrowRight}{ArrowRight}', ends: 'c' },
  { keys: '{ArrowDown}{ArrowDown}{End}', ends: 'h' },
  { keys: '{End}{PageDown}', ends: 'f' },
  { keys: '{ArrowDown}{Home}{PageUp}', ends: 'a' },
  { keys: '{ArrowRight}', ends: 'd', verticalRows: true },
])('the keys $keys lead through a grid to $ends', async ({ keys, ends, verticalRows }) => {
  const { focused, container } = await openGrid(verticalRows);
  await userEvent.keyboard(keys);
  expect(focused()).toBe(ends);
  expect(container.querySelectorAll('[tabindex="0"]')).toHaveLength(1);
});

test('a grid that is given up leaves the keys alone', async () => {
  const { undo, focused } = await openGrid();
  undo();
  await userEvent.keyboard('{ArrowRight}');
  expect(focused()).toBe('a');
});

test('tabs and panels find each other by their order, and a list its tabs wherever they are', async () => {
  vi.spyOn(console, 'error');
  await render(
    <Tabs>
      <div>
        <TabList>
          <div>
            {['Films', 'Questions'].map((name, place) => (
              <Tab key={name} active={place === 0}>
                <button type="button">{name}</button>
              </Tab>
            ))}
          </div>
        </TabList>
        <Tabpanel>
          <p>Two films</p>
        </Tabpanel>
        <Tabpanel />
      </div>
    </Tabs>,
  );
  const films = page.getByRole('tab', { name: 'Films' });
  await expect.element(page.getByRole('tabpanel', { name: 'Films' })).toHaveTextContent('Two films');
  const owned = page.getByRole('tablist').element().getAttribute('aria-owns')?.split(' ');
  expect(owned).toContain(films.element().id);
  (films.element() as HTMLElement).focus();
  await userEvent.keyboard('{ArrowUp}');
  await expect.element(page.getByRole('tab', { name: 'Questions' })).toHaveFocus();
});
