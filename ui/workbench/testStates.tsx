import '@velmora/framework/styles';
import { loadTexts } from '@velmora/framework/texts';
import axe from 'axe-core';
import { afterEach, beforeAll, describe, expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { userEvent } from 'vitest/browser';

import { loadComponents } from './components.ts';
import { Stage } from './Stage.tsx';
import type { View } from './view.ts';

/** Everyone must be able to use every component in all its states. A file for each view: they run side by side. */
export async function testStates(view: Pick<View, 'language' | 'scheme' | 'text'>): Promise<void> {
  await loadTexts(view.language);
  const { components, failures } = await loadComponents();

  // The mouse is where the file before has left it.
  beforeAll(() => userEvent.hover(document.documentElement, { position: { x: 1, y: 1 } }));

  afterEach(() => {
    document.documentElement.removeAttribute('style');
  });

  test('loads every file of states', () => {
    expect(failures).toEqual([]);
  });

  describe.each(components)('$component', ({ states }) => {
    test.each(Object.keys(states))('%s', async (state) => {
      await render(<Stage view={view}>{states[state]!()}</Stage>);
      await finishAnimations();
      expect(await findViolations()).toEqual([]);
    });
  });
}

/** Text that is still fading in has no colour worth measuring. */
async function finishAnimations(): Promise<void> {
  const finite = document
    .getAnimations()
    .filter(({ effect }) => effect?.getComputedTiming().endTime !== Infinity);
  await Promise.allSettled(finite.map(({ finished }) => finished));
}

async function findViolations(): Promise<string[]> {
  const { violations } = await axe.run(document.body, {
    // Rules on whole pages; a component has no landmarks or first heading of its own.
    rules: { region: { enabled: false }, 'page-has-heading-one': { enabled: false } },
  });
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, failureSummary }) => `${id}: ${html}\n${failureSummary}`),
  );
}
