import { typesetMath } from '@velmora/framework/math';
import { afterEach, expect, test } from 'vitest';

import type { LibraryAnnotation } from './libraryAnnotation.ts';
import { openFrame, readHighlights, select, type TestFrame } from './testFrame.ts';

afterEach(() => document.body.replaceChildren());

const PAGE = `
  <h1>Speed</h1>
  <p resource="urn:one">Waves run at the speed
    <math xmlns="http://www.w3.org/1998/Math/MathML"><mi>v</mi></math>, as <a href="#x">told</a> above.</p>
  <p>A <b>buoy</b> rises and falls.</p>
  <figure><video controls="controls"></video><figcaption>A buoy at sea</figcaption></figure>`;

const HIGHLIGHT = { color: '#f4d97b', annotationType: 'Highlight', text: '' };

function highlight(opened: TestFrame, from: string, to = from) {
  select(opened, from, to);
  return opened.annotations.create(HIGHLIGHT);
}

/** What the host stores, and hands to the next page. */
async function readStored(opened: TestFrame, action = 'create'): Promise<LibraryAnnotation> {
  const isWanted = ({ data }: TestFrame['messages'][number]) => data?.action === action;
  await expect.poll(() => opened.messages.some(isWanted)).toBe(true);
  return opened.messages.findLast(isWanted)!.data!.annotation as LibraryAnnotation;
}

test.each([{ type: 'application/xhtml+xml' }, { type: 'text/html' }] as const)(
  'finds highlighted words again, over formulas, links and paragraphs ($type)',
  async ({ type }) => {
    const first = await openFrame(PAGE, { type });
    const plain = first.page.body.innerHTML;
    const made = highlight(first, 'speed', 'buoy');
    expect(made).toMatchObject({ id: 0, selectedText: 'speed v, as told above.\nA buoy' });
    expect(first.page.getSelection()?.rangeCount).toBe(0);
    const stored = await readStored(first);
    expect(stored.highlight).toMatchObject({
      hasMathml: true,
      content: [{ type: 'paragraph' }, { type: 'text', content: { text: 'A buoy' } }],
    });

    const second = await openFrame(PAGE, { type });
    second.annotations.load([stored]);
    await expect.poll(() => readHighlights(second.page)).toBe('speed\n    <math>, as told above.A buoy');
    expect(highlight(second, 'falls').id).toBe(1);

    first.annotations.delete(0);
    await readStored(first, 'delete');
    expect(first.page.body.innerHTML).toBe(plain);
  },
);

test('ties places to the names of paragraphs', async () => {
  const opened = await openFrame(PAGE);
  const [range] = highlight(opened, 'Waves', 'above').highlight.ranges;
  expect(range).toMatchObject({ start: "//p[@resource='urn:one']", end: "//p[@resource='urn:one']" });
  // Three clicks select as far as to the start of the next paragraph.
  const paragraph = select(opened, 'Waves');
  paragraph.setEnd(opened.page.querySelectorAll('p')[1]!, 0);
  const [whole] = opened.annotations.get().highlight.ranges;
  expect(whole).toMatchObject({ start: "//p[@resource='urn:one']", end: "//p[@resource='urn:one']" });
  const moved = await openFrame(`<section><p>New</p>${PAGE}</section>`);
  moved.annotations.load([
    await readStored(opened),
    {
      ...(await readStored(opened)),
      id: 1,
      selectedText: 'told',
      highlight: phoneRange("//P[@resource='urn:one']"),
    },
    {
      ...(await readStored(opened)),
      id: 2,
      selectedText: 'gone',
      highlight: phoneRange('/SECTION[1]/H1[1]/I[1]'),
    },
  ]);
  await expect.poll(() => readHighlights(moved.page, 0)).toMatch(/^Waves.*above$/s);
  await expect.poll(() => readHighlights(moved.page, 1)).toBe('told');
  expect(readHighlights(moved.page, 2)).toBe('');
  expect(moved.annotations.hasAnnotation(2)).toBeDefined();
});

/** "told" as a phone stores it: the formula before it counts three letters. */
function phoneRange(path: string): LibraryAnnotation['highlight'] {
  const before = 'Waves run at the speed\n    '.length + 3 + ', as '.length;
  const place = { start: path, end: path, startOffset: before, endOffset: before + 4 };
  const formulas = { mathmlStartCount: 1, mathmlStartLength: 0, mathmlCount: 0, mathmlLength: 0 };
  const content = [{ type: 'text' as const, content: { text: 'told' } }];
  return { hasMathml: true, content, ranges: [{ ...place, ...formulas, isFromWeb: false }] };
}

test('keeps its words when formulas are typeset, and takes a typeset formula as a whole', async () => {
  const plain = await openFrame(PAGE);
  highlight(plain, 'told', 'above');
  const told = await readStored(plain);
  highlight(plain, 'speed', ', as');
  const speed = await readStored(plain);

  const typeset = await openFrame(PAGE);
  await typesetMath(typeset.page.body);
  typeset.annotations.load([told, speed]);
  await expect.poll(() => readHighlights(typeset.page, told.id)).toBe('told above');
  await expect.poll(() => readHighlights(typeset.page, speed.id)).toMatch(/^speed\s+<mjx-container>, as$/);
  const { highlight: described, selectedText } = highlight(typeset, 'at the', 'told');
  expect(described).toMatchObject({ hasMathml: true, content: [{ type: 'paragraph' }] });

  plain.annotations.load([
    JSON.parse(JSON.stringify({ ...speed, id: 9, selectedText, highlight: described })),
  ]);
  await expect.poll(() => readHighlights(plain.page, 9)).toMatch(/^at the speed\s+<math>, as told$/);
});

test('redraws only what changed, and lets a selection be', async () => {
  const opened = await openFrame(PAGE);
  highlight(opened, 'Speed');
  const speed = await readStored(opened);
  highlight(opened, 'rises');
  const rises = await readStored(opened);
  await expect.poll(() => opened.messages).toHaveLength(2);
  const [first, second] = opened.page.querySelectorAll('.annotator-hl');

  const selection = opened.page.getSelection()!;
  selection.addRange(select(opened, 'and', 'falls'));
  const falls = { ...rises, id: 7, selectedText: 'nd fal', highlight: structuredClone(rises.highlight) };
  Object.assign(falls.highlight.ranges[0]!, { startOffset: 14, endOffset: 20 });
  opened.annotations.load([speed, { ...rises, color: '#ffa7d1', text: 'Why?' }, falls]);
  await expect.poll(() => readHighlights(opened.page, 7)).toBe('nd fal');
  expect(first!.isConnected).toBe(true);
  expect(second!.isConnected).toBe(false);
  expect(opened.page.querySelector('[data-annotation-id="1"].annotator-hl')!.className).toContain('color-2');
  expect(selection.toString()).toBe('and falls');
  expect(opened.annotations.get().selectedText).toBe('and falls');

  opened.annotations.unload(7);
  await expect.poll(() => readHighlights(opened.page, 7)).toBe('');
  expect(opened.messages.map(({ data }) => data?.action)).toEqual(['create', 'create', 'loaded']);
});

test('asks for the end of the highlights that a new one covers, and keeps their texts', async () => {
  const opened = await openFrame(PAGE);
  const note = (words: string, data: object) => {
    select(opened, words);
    return opened.annotations.create({ ...HIGHLIGHT, ...data });
  };
  const covered = note('A', { text: 'Which?' });
  note('rises', { text: 'Shared', shareable: true });
  note('buoy', { annotationType: 'flashcard' });
  note('falls', { text: 'Beside it' });
  select(opened, 'A', ' and');
  const whole = opened.annotations.create({ ...HIGHLIGHT, text: 'Why?' });
  opened.messages.length = 0;
  opened.annotations.handleOverlappedHighlights(whole);
  expect(whole.text).toBe('Why?\nWhich?');
  const removals = opened.messages.filter(({ type }) => type === 'user-delete-annotation');
  expect(removals.map(({ data }) => data?.id)).toEqual([covered.id]);
});

test('marks words across tags, and leaves highlights when the marks go', async () => {
  const opened = await openFrame(PAGE);
  highlight(opened, 'oy');
  opened.annotations.highlightWords(['A buoy', 'buoy', 'sp(eed']);
  const marks = [...opened.page.querySelectorAll('.searchHighlight')].map((mark) => mark.textContent);
  expect(marks).toEqual(['A ', 'bu', 'oy', 'A buoy']);
  opened.annotations.unhighlightAllWords();
  expect(opened.page.querySelector('.searchHighlight')).toBeNull();
  expect(readHighlights(opened.page)).toBe('oy');
});

test('draws 500 highlights in pieces that leave the page awake', async () => {
  const paragraphs = Array.from({ length: 500 }, (_, index) => `<p>Wave ${index} runs along the rope.</p>`);
  const opened = await openFrame(`<section>${paragraphs.join('')}</section>`);
  const annotations = paragraphs.map((_, id): LibraryAnnotation => {
    const path = `/section[1]/p[${id + 1}]`;
    const range = { start: path, end: path, startOffset: 5, endOffset: 14 };
    return { ...HIGHLIGHT, id, text: 'Why?', highlight: { hasMathml: false, content: [], ranges: [range] } };
  });
  const seen = new Set<number>();
  const watch = setInterval(() => seen.add(opened.page.querySelectorAll('.annotator-hl').length), 0);
  opened.annotations.load(annotations);
  // As a sync does that ends while the page is being opened.
  await expect.poll(() => seen.size, { interval: 1 }).toBeGreaterThan(1);
  opened.annotations.load(annotations);
  await expect.poll(() => opened.page.querySelectorAll('.annotatorHandle[style]')).toHaveLength(500);
  expect(opened.page.querySelectorAll('.annotator-hl')).toHaveLength(500);
  clearInterval(watch);
  // At most a hundred at once, and the page has its turn in between.
  expect(seen.size).toBeGreaterThan(4);
});

test('keeps the icons beside text that moves without growing', async () => {
  const opened = await openFrame('<p>A buoy rises and falls.</p>');
  const { frame, page } = opened;
  page.body.style.cssText = 'width: 300px; margin: 0 auto';
  select(opened, 'buoy');
  opened.annotations.create({ ...HIGHLIGHT, text: 'Why?' });
  await readStored(opened);
  const readGap = () => {
    const [icon, text] = ['.annotatorHandle[style]', 'p'].map((one) => page.querySelector(one));
    return icon && text!.getBoundingClientRect().left - icon.getBoundingClientRect().left;
  };
  await expect.poll(readGap).toBe(40);
  frame.style.width = '500px';
  await expect.poll(readGap).toBe(40);
});

test('shows the colour of a picture around its flashcard', async () => {
  const { annotations, page } = await openFrame(
    '<p>A ring <img alt="" src="data:image/gif;base64,R0lGODlhAQABAAAAACw="/></p>',
  );
  const [picture] = page.images;
  const highlightPicture = (look: { color: string; annotationType: string }) => {
    const range = page.createRange();
    range.selectNode(picture!);
    page.defaultView!.selectionRange = range;
    annotations.create(look);
  };
  highlightPicture({ color: 'transparent', annotationType: 'flashcard' });
  highlightPicture(HIGHLIGHT);
  await expect.poll(() => page.querySelectorAll('.annotation-image')).toHaveLength(2);
  expect(page.defaultView!.getComputedStyle(picture!).outlineColor).toBe('rgb(244, 217, 123)');
});
