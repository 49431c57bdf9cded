import { expect, test } from 'vitest';

import { handleKeyup, handlehover } from './focusMarks.ts';

test('marks media and the controls of films while the keys are in use', () => {
  const page = new DOMParser().parseFromString(
    `<div class="velmora-component audio"><button></button></div>
     <div class="velmora-component video">
       <button></button><ul><li><div role="button"></div></li></ul><div role="progressbar"></div>
       <div role="button"></div><button class="interactive-click"></button>
     </div>`,
    'text/html',
  );
  const count = (selector: string) => page.querySelectorAll(selector).length;
  handleKeyup(page);
  expect(count('.velmora-component.interactive-click')).toBe(2);
  expect(count('[data-focus="interactive-click"]')).toBe(3);
  handlehover(page);
  expect(count('.velmora-component.interactive-click, [data-focus]')).toBe(0);
  handleKeyup(null);
});
