import { expect, test, vi } from 'vitest';

import { readDocumentText, toRange } from './documentText.ts';
import { foldText } from './foldText.ts';
import { readDocument } from './readDocument.ts';
import { findSpans, makeExcerpt } from './textSpans.ts';

function findIn(markup: string, words: string): string[] {
  const page = new DOMParser().parseFromString(`<body>${markup}</body>`, 'text/html');
  const text = readDocumentText(page.body);
  const spans = findSpans(text.text, foldText(text.text), words);
  return spans.map((span) => toRange(text, span).toString());
}

test.each([
  { name: 'across tags in a line', markup: 'pho<b>to</b><i>synthesis</i>', words: 'photosynthesis' },
  { name: 'without a line end as a letter', markup: 'one\n   two', words: 'one two', found: 'one\n   two' },
  {
    name: 'past soft hyphens',
    markup: 'photo\u00ADsyn\u00ADthesis',
    words: 'photosynthesis',
    found: 'photo\u00ADsyn\u00ADthesis',
  },
  { name: 'whatever the accents', markup: 'une \u00E9tude', words: 'etude', found: '\u00E9tude' },
  {
    name: 'with accents that are letters of their own',
    markup: 'e\u0301tude\u0301!',
    words: '\u00E9tud\u00E9',
    found: 'e\u0301tude\u0301',
  },
  { name: 'ligatures by their letters', markup: 'the \uFB01rst', words: 'first', found: '\uFB01rst' },
  { name: 'the sigma at the end of a word', markup: 'ΟΔΟΣ', words: 'οδος', found: 'ΟΔΟΣ' },
  { name: 'signs as they are', markup: 'if x &lt; y (a+b)*', words: 'x < y (a+b)*' },
  { name: 'letters outside of the basic plane', markup: '𝔄bc und 😀 mehr', words: '😀 mehr' },
])('finds words $name', ({ markup, words, found = words }) => {
  expect(findIn(markup, words)).toEqual([found]);
});

test('finds words in a page that holds a whole book', () => {
  expect(findIn(`<p>${'a tale '.repeat(60_000)}of fairies</p>`, 'fairies')).toEqual(['fairies']);
});

test('joins no words of two paragraphs, and reads nothing that is not seen', () => {
  expect(findIn('<p>sun</p><p>flower</p>', 'sunflower')).toEqual([]);
  expect(findIn('<script>sunflower</script><ruby>漢<rt>kan</rt>字</ruby>', 'sunflower')).toEqual([]);
  expect(findIn('<ruby>漢<rt>kan</rt>字</ruby>', '漢字')).toHaveLength(1);
});

test('shows words with what stands around them, cut between words', () => {
  const text = `${'before '.repeat(40)}the   word${' after'.repeat(40)}`;
  const start = text.indexOf('word');
  const excerpt = makeExcerpt(text, { start, end: start + 4 });
  expect(excerpt.words).toBe('word');
  expect(excerpt.before).toMatch(/^…before .* the $/);
  expect(excerpt.after).toMatch(/^ after .* after…$/);
});

test.each([
  {
    name: 'XML in its own alphabet',
    type: 'application/xhtml+xml',
    start: '<?xml version="1.0" encoding="latin1"?>',
  },
  { name: 'HTML in its own alphabet', type: 'text/html', start: '<meta charset="windows-1252">' },
  {
    name: 'damaged XML',
    type: 'application/xhtml+xml',
    start: '<?xml version="1.0" encoding="latin1"?><br>',
  },
  {
    name: 'HTML with a tag that never ends',
    type: 'text/html',
    start: '<meta charset="windows-1252">',
    end: `<p${' ona='.repeat(1_000_000)}`,
  },
])('reads $name, and none of its scripts', async ({ type, start, end = '' }) => {
  const text = `${start}<p onclick="alert(1)">Größe onclick=1</p>${end}`;
  const bytes = Uint8Array.from(text, (letter) => letter.charCodeAt(0));
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(bytes, { headers: { 'content-type': type } }));
  const paragraph = (await readDocument('/a')).querySelector('p')!;
  expect(paragraph.textContent).toBe('Größe onclick=1');
  expect(paragraph.hasAttribute('onclick')).toBe(false);
});
