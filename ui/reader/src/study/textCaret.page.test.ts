import { beforeEach, expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';

import { TextCaret } from './textCaret.ts';

let life: AbortController;

beforeEach(() => {
  life = new AbortController();
  return () => life.abort();
});

test('walks on from line to line where a highlight ends with its line', async () => {
  document.body.innerHTML =
    '<p style="width: 5ch; font: 16px monospace"><span>One\n</span>two three</p><p>Four</p>';
  new TextCaret(document).listen(life.signal);
  await userEvent.keyboard('{Shift>}{ArrowRight}{/Shift}{Home}{ArrowDown}{ArrowDown}');
  await userEvent.keyboard('{Shift>}{End}{/Shift}');
  expect(String(document.getSelection())).toBe('three');
});

test('leaves the arrows to a player that has the keys', async () => {
  document.body.innerHTML = '<p>One</p><div class="velmora-component"><button>Play</button></div>';
  new TextCaret(document).listen(life.signal);
  document.querySelector('button')!.focus();
  await userEvent.keyboard('{Shift>}{ArrowRight}{/Shift}');
  expect(String(document.getSelection())).toBe('');
});
