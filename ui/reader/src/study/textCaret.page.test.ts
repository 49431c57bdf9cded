import { afterEach, expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';

import { TextCaret } from './textCaret.ts';

const life = new AbortController();

afterEach(() => life.abort());

test('walks on from line to line where a highlight ends with its line', async () => {
  document.body.innerHTML =
    '<p style="width: 5ch; font: 16px monospace"><span>One\n</span>two three</p><p>Four</p>';
  new TextCaret(document).listen(life.signal);
  await userEvent.keyboard('{Shift>}{ArrowRight}{/Shift}{Home}{ArrowDown}{ArrowDown}');
  await userEvent.keyboard('{Shift>}{End}{/Shift}');
  expect(String(document.getSelection())).toBe('three');
});
