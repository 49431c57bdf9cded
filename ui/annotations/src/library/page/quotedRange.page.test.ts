import { expect, test } from 'vitest';

import { findQuotedRange } from './quotedRange.ts';

const WORDS = 'the rope stays where it is';

/** The highlight of an earlier version, whose second paragraph held the words from its fifth letter on. */
const highlight = {
  hasMathml: false,
  content: [],
  ranges: [{ start: '/p[2]', end: '/p[2]', startOffset: 4, endOffset: 4 + WORDS.length }],
};

test.each([
  { name: 'at their place', body: `<p>a</p><p>See ${WORDS}.</p><p>${WORDS}</p>`, found: [1, WORDS] },
  {
    name: 'behind a new paragraph, the closest ones',
    body: `<p>${WORDS} that the hand has left to itself, with all its knots.</p><p>A wave runs along a rope of any length.</p><p>See</p><p>But the <b>ro</b>pe\n stays where it is.</p><p>${WORDS}</p>`,
    found: [3, 'the rope\n stays where it is'],
  },
  { name: 'right behind a heading', body: `<h2>Knots</h2><p>${WORDS}</p>`, found: [0, WORDS] },
  {
    name: 'corrected since',
    body: '<p>a</p><p>See the rope stays where it was!</p>',
    found: [1, 'the rope stays where it wa'],
  },
  { name: 'in a page that has lost the place', body: `<p>Now ${WORDS}.</p>`, found: [0, WORDS] },
  {
    name: 'not where others have taken their place',
    body: '<p>a</p><p>Nobody has ever seen one of them.</p>',
  },
  { name: 'not twice in a page that has lost the place', body: `<p>${WORDS}. ${WORDS}</p>` },
])('finds the words of a highlight $name', ({ body, found }) => {
  const page = new DOMParser().parseFromString(`<!doctype html>${body}`, 'text/html');
  const range = findQuotedRange(highlight, WORDS, page.body);
  const paragraph = range?.startContainer.parentElement?.closest('p');
  const place = paragraph && [...page.querySelectorAll('p')].indexOf(paragraph);
  expect(range && [place, range.toString()]).toEqual(found);
});

test('takes no part of another word for a short quotation', () => {
  const page = new DOMParser().parseFromString(
    '<!doctype html><p>a party</p><p>See them: art!</p>',
    'text/html',
  );
  expect(findQuotedRange(highlight, 'art', page.body)?.startOffset).toBe(10);
});

test('finds a whole chapter again that stands elsewhere', () => {
  const chapter = Array.from({ length: 20_000 }, (_word, index) => `word ${index}`).join(', ');
  const page = new DOMParser().parseFromString(`<!doctype html><p>New</p><div>${chapter}</div>`, 'text/html');
  const found = String(findQuotedRange(highlight, chapter, page.body));
  // A difference would fill the screen.
  expect(found === chapter).toBe(true);
});
