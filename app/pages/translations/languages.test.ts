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

test.each(languages)('$name says everything, with the same placeholders', ({ messages }) => {
  const textPlaceholders = (texts: Record<string, string>) =>
    Object.fromEntries(Object.entries(texts).map(([id, text]) => [id, placeholders(parse(text))]));
  expect(textPlaceholders(messages)).toEqual(textPlaceholders(en));
  expect(Object.values(messages)).not.toContain('');
});
