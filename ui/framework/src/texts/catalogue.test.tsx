import { dirname } from 'node:path';

import { type MessageFormatElement, parse } from '@formatjs/icu-messageformat-parser';
import { describe, expect, test, vi } from 'vitest';

import { defineTexts } from './catalogue.tsx';

const files = import.meta.glob<Record<string, string>>(
  ['/{app,ui}/**/texts/**/*.json', '!**/{node_modules,dist,locales}/**'],
  { eager: true, import: 'default' },
);

/** English of the players' given tables, whose gaps texts of our own fill. */
const given = import.meta.glob<Record<string, string>>('/ui/media/src/core/locales/en.json', {
  eager: true,
  import: 'default',
});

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

test.each(Object.keys(files))('%s says everything, with the same placeholders', (path) => {
  const readPlaceholders = (texts: Record<string, string> = {}) =>
    Object.fromEntries(Object.entries(texts).map(([id, text]) => [id, placeholders(parse(text))]));
  const folder = dirname(path);
  const known = readPlaceholders(given[`${dirname(folder)}/locales/en.json`]);
  expect({ ...known, ...readPlaceholders(files[path]) }).toEqual({
    ...known,
    ...readPlaceholders(files[`${folder}/en.json`]),
  });
  expect(Object.values(files[path] ?? {})).not.toContain('');
});

describe('a catalogue', () => {
  const english = { hello: 'Hello {name}', books: '{count, plural, one {# book} other {# books}}' };
  const german = { hello: 'Hallo {name}', books: '{count, plural, one {# Buch} other {# Bücher}}' };

  test('speaks English until a language is there, and for languages that it lacks', async () => {
    const texts = defineTexts(english, { './de.json': () => Promise.resolve(german) });
    expect(texts.say('de-at')('hello', { name: 'Mira' })).toBe('Hello Mira');
    await texts.load('de-at');
    expect(texts.say('de-at')('books', { count: 2 })).toBe('2 Bücher');
    expect(texts.load('ja')).toBeUndefined();
    expect(texts.say('ja')('books', { count: 1 })).toBe('1 book');
  });

  test('shows no pattern where a date makes no sense', () => {
    const { say } = defineTexts({ due: 'Due {date, date, medium}' }, {});
    expect(say('en')('due', { date: new Date(2026, 2, 9) })).toBe('Due Mar 9, 2026');
    expect(say('en')('due', { date: new Date('soon') })).toBe('');
  });

  test('stays usable when a language can’t be fetched', async () => {
    const report = vi.spyOn(console, 'warn').mockImplementation(() => {});
    const texts = defineTexts(english, { './de.json': () => Promise.reject(new Error('offline')) });
    await texts.load('de');
    expect(texts.say('de')('hello', { name: 'Mira' })).toBe('Hello Mira');
    expect(report).toHaveBeenCalledOnce();
  });
});
