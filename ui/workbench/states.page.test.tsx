import '@velmora/framework/styles';
import { loadTexts } from '@velmora/framework/texts';
import axe from 'axe-core';
import { afterEach, describe, expect, test } from 'vitest';
import { render } from 'vitest-browser-react';

import { loadComponents } from './components.ts';
import { Stage } from './Stage.tsx';
import type { View } from './view.ts';

const { components, failures } = await loadComponents();

const VIEWS: Pick<View, 'language' | 'scheme' | 'text'>[] = [
  { language: 'en', scheme: 'light', text: 100 },
  { language: 'fr', scheme: 'light', text: 200 },
  { language: 'ar', scheme: 'dark', text: 100 },
];

afterEach(() => {
  document.documentElement.removeAttribute('style');
});

test('loads every file of states', () => {
  expect(failures).toEqual([]);
});

describe.each(components)('$component', ({ states }) => {
  test.each(Object.keys(states))('%s', async (state) => {
    for (const view of VIEWS) {
      await loadTexts(view.language);
      const screen = await render(<Stage view={view}>{states[state]!()}</Stage>);
      await finishAnimations();
      expect(await findViolations(), `${view.language}, ${view.scheme}`).toEqual([]);
      await screen.unmount();
    }
  });
});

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
