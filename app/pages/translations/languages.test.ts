import { type MessageFormatElement, parse } from '@formatjs/icu-messageformat-parser';
import { expect, test } from 'vitest';

import en from './en.json';
import { languages } from './languages.ts';

/** Names of all arguments and tags; parsing fails where the page's message formatter would. */
function placeholders(elements: MessageFormatElement[]): string[] {
  const names = elements.flatMap((element) => [
    ...('value' in element && element.type !== 0 ? [element.value] : []),
    ...('options' in element
      ? Object.values(element.options).flatMap(({ value }) => placeholders(value))
      : []),
    ...('children' in element ? placeholders(element.children) : []),
  ]);
  return [...new Set(names)].toSorted();
}

test('every language says everything, with the same placeholders', () => {
  for (const { code, messages } of languages) {
    expect(Object.keys(messages).toSorted(), code).toEqual(Object.keys(en).toSorted());
    for (const [id, text] of Object.entries(messages)) {
      expect(text.trim(), `${code} ${id}`).not.toBe('');
      const expected = placeholders(parse(en[id as keyof typeof en]));
      expect(placeholders(parse(text)), `${code} ${id}`).toEqual(expected);
    }
  }
});
