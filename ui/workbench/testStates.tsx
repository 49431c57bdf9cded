import '@velmora/framework/styles';
import { loadTexts } from '@velmora/framework/texts';
import axe from 'axe-core';
import { afterEach, beforeAll, describe, expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { userEvent } from 'vitest/browser';

import type { StatesModule } from './components.ts';
import { Stage } from './Stage.tsx';
import type { View } from './view.ts';

/** Between them they show what breaks a layout: long words, large text, a mirrored page, dark colours. */
const VIEWS = {
  'in English': { language: 'en', scheme: 'light', text: 100 },
  'in large French': { language: 'fr', scheme: 'light', text: 200 },
  'in dark Arabic': { language: 'ar', scheme: 'dark', text: 100 },
} satisfies Record<string, Pick<View, 'language' | 'scheme' | 'text'>>;

/** Everyone must be able to use every component in all its states: those of the files that a folder hands over. */
export async function testStates(files: Record<string, () => Promise<unknown>>): Promise<void> {
  for (const { language } of Object.values(VIEWS)) await loadTexts(language);
  const listed = await Promise.all(
    Object.values(files as Record<string, () => Promise<StatesModule>>).map(
      async (load) => (await load()).componentStates,
    ),
  );

  // The mouse is where the file before has left it.
  beforeAll(() => userEvent.hover(document.documentElement, { position: { x: 1, y: 1 } }));

  afterEach(() => {
    document.documentElement.removeAttribute('style');
  });

  describe.each(listed.flat(2))('$component', ({ states }) => {
    describe.each(Object.keys(states))('%s', (state) => {
      test.each(Object.entries(VIEWS))('%s', async (_, view) => {
        await render(<Stage view={view}>{states[state]!()}</Stage>);
        await finishAnimations();
        expect(await findViolations()).toEqual([]);
      });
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
  // Players' tooltips repeat the names of their buttons, and are hidden from screen readers.
  const exclude = '[role="tooltip"]:has([aria-hidden="true"])';
  const { violations } = await axe.run(
    { include: document.body, exclude },
    {
      // Rules on whole pages; a component has no landmarks or first heading of its own.
      rules: { region: { enabled: false }, 'page-has-heading-one': { enabled: false } },
    },
  );
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, failureSummary }) => `${id}: ${html}\n${failureSummary}`),
  );
}
