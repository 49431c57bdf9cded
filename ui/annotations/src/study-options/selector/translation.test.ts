/*
 * Checks what `readTranslation` gathers from a highlight: how long text is cut, how formulas are
 * counted and how picture titles are read.
 */
import { expect, test } from 'vitest';

import type { ContentEntry } from '../../library/index.ts';
import { readTranslation } from './translation.ts';

const text = (length: number) => ({ type: 'text' as const, content: { text: 'x'.repeat(length) } });

test('sends as much text as the service takes', () => {
  // Both figures are measured apart: the 2000 selected characters are cut to the passed 500, while
  // the two contents of 1000 give 1000 + 500 = 1500.
  const long = { selectedText: 'x'.repeat(2000), highlight: { content: [text(1000), text(1000)] } };
  const translated = readTranslation(long, 500);
  expect(translated).toMatchObject({ characterCount: 500, textCharacterCount: 1500 });
  expect(translated.selectedContentToTranslate).toHaveLength(1500);
  expect(readTranslation(long).characterCount).toBe(1500);
});

test('counts the letters of a formula, not its markup', () => {
  // Without its tags the formula leaves `v=f`, so 3 letters and the 3 of `So ` make 6, though the
  // markup is sent whole.
  const formula = '<math><mi>v</mi><mo>=</mo><mi>f</mi></math>';
  const contentList = [
    { type: 'text' as const, text: 'So ' },
    { type: 'mathml' as const, text: formula, schema: '', fallbackImage: {} as never },
  ];
  expect(
    readTranslation({ highlight: { content: [{ type: 'paragraph', content: { contentList } }] } }),
  ).toEqual({
    selectedContentToTranslate: `So ${formula}`,
    textCharacterCount: 6,
    characterCount: 0,
  });
});

test.each([
  { name: 'no title', displayTitle: undefined, text: '' },
  { name: 'a plain one', displayTitle: 'The tide', text: 'The tide' },
])('translates pictures of other programs with $name', ({ displayTitle, text: translated }) => {
  // The cast allows a picture that has no title at all.
  const picture = { type: 'media', content: { type: 'image', displayTitle } } as ContentEntry;
  const { selectedContentToTranslate } = readTranslation({ highlight: { content: [picture] } });
  expect(selectedContentToTranslate).toBe(translated);
});
