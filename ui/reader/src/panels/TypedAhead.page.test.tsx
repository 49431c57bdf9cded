import { type ComponentType, lazy, Suspense } from 'react';
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { TypedAhead } from './TypedAhead.tsx';

test('what is typed before a panel is there stands in its field', async () => {
  let arrive!: (panel: { default: ComponentType }) => void;
  const Panel = lazy(() => new Promise<{ default: ComponentType }>((resolve) => (arrive = resolve)));
  const screen = await renderPage(
    <Suspense fallback={<TypedAhead />}>
      <Panel />
    </Suspense>,
  );
  await userEvent.keyboard('wavv{Backspace}');
  // oxlint-disable-next-line jsx-a11y/no-autofocus
  arrive({ default: () => <input aria-label="Search" autoFocus /> });
  await expect.element(screen.getByRole('textbox', { name: 'Search' })).toHaveValue('wav');
  await userEvent.keyboard('es');
  await expect.element(screen.getByRole('textbox', { name: 'Search' })).toHaveValue('waves');
});
