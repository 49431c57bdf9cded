import { useState } from 'react';
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { page, userEvent } from 'vitest/browser';

import { pressable } from './press.ts';

/** A player's surface with a button on it, and a menu that the button opens in its own place. */
function Player({ tell }: { tell: (name: string) => void }) {
  const [isOpen, setIsOpen] = useState(false);
  const [isAsked, setIsAsked] = useState(true);
  return (
    <div data-testid="surface" style={{ padding: 80 }} {...pressable(() => tell('surface'))}>
      {isOpen ? (
        <button ref={(button) => button?.focus()} type="button" {...pressable(() => tell('section'))}>
          Section
        </button>
      ) : (
        <button
          type="button"
          {...pressable(() => {
            tell('menu');
            setIsOpen(true);
          })}
        >
          Menu
        </button>
      )}
      <a href="#there">Link</a>
      {isAsked && (
        <button
          type="button"
          {...pressable(() => {
            tell('answer');
            setIsAsked(false);
          })}
        >
          Answer
        </button>
      )}
    </div>
  );
}

test.each([
  { name: 'a click on a button', press: () => page.getByText('Menu').click(), told: ['menu'] },
  {
    name: 'a click beside it',
    press: () => page.getByTestId('surface').click({ position: { x: 5, y: 5 } }),
    told: ['surface'],
  },
  {
    name: 'a double click on what then goes',
    press: () => page.getByText('Answer').dblClick(),
    told: ['answer'],
  },
  {
    name: 'a double click beside it',
    press: () => page.getByTestId('surface').dblClick({ position: { x: 5, y: 5 } }),
    told: ['surface', 'surface'],
  },
  { name: 'a click on a link', press: () => page.getByText('Link').click(), told: [] },
  {
    name: 'a press that is pulled off its button',
    press: () => userEvent.dragAndDrop(page.getByText('Menu'), page.getByTestId('surface')),
    told: [],
  },
  {
    name: 'a held key, under which another button comes',
    press: async () => {
      (page.getByText('Menu').element() as HTMLElement).focus();
      await userEvent.keyboard('{Enter>5/}');
    },
    told: ['menu'],
  },
])('$name acts where it belongs', async ({ press, told }) => {
  const heard: string[] = [];
  await render(<Player tell={(name) => heard.push(name)} />);
  await press();
  expect(heard).toEqual(told);
});
