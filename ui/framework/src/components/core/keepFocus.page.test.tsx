import { afterEach, expect, test } from 'vitest';
import { render } from 'vitest-browser-react';

import { keepFocus } from './keepFocus.ts';

let listeners: AbortController;

afterEach(() => listeners.abort());

const find = (name: string) => document.getElementById(name)!;

test.each([
  { name: 'to the next entry of a list', leaves: () => find('two').parentElement!.remove(), next: 'three' },
  { name: 'past a list that is gone', leaves: () => find('list').remove(), next: 'after' },
  {
    name: 'from a button that works once',
    leaves: () => find('two').setAttribute('disabled', ''),
    next: 'three',
  },
  { name: 'nowhere when its panel is gone', leaves: () => find('panel').remove(), next: '' },
  { name: 'nowhere when a click took it', leaves: () => find('two').blur(), next: '' },
])('hands the focus on $name', async ({ leaves, next }) => {
  listeners = new AbortController();
  keepFocus(document, listeners.signal);
  await render(
    <div>
      <button type="button">outside</button>
      <aside id="panel">
        <ul id="list">
          {['one', 'two', 'three'].map((name) => (
            <li key={name}>
              <button type="button" id={name}>
                {name}
              </button>
            </li>
          ))}
        </ul>
        <button type="button" id="after">
          after
        </button>
      </aside>
    </div>,
  );
  find('two').focus();
  leaves();
  // Where nothing is to happen, it would have by then.
  await new Promise((resolve) => setTimeout(resolve, 150));
  await expect.poll(() => document.activeElement!.id).toBe(next);
});
