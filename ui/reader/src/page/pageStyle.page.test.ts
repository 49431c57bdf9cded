/*
 * Checks in a browser how the reader's styles change the layout of a page. Each test loads a small
 * page into a frame of 1200 by 600 pixels, often puts its own markup into the body, applies
 * dressPage, limitLines or setTextSize, and then measures the result. The expected numbers follow
 * from the size of the frame, so changing that means working them out anew.
 */
import { expect, test } from 'vitest';

import { limitLines } from './lineLength.ts';
import { dressPage } from './pageStyle.ts';
import { setTextSize } from './textSize.ts';

const TEXT = 'A wave carries energy from one place to another and leaves the matter where it was. '.repeat(9);

async function showPage(style: string): Promise<Document> {
  document.body.innerHTML = '<iframe width="1200" height="600"></iframe>';
  const frame = document.querySelector('iframe')!;
  frame.srcdoc = `<!doctype html><style>${style}</style><section><p>${TEXT}</p></section>`;
  // Setting srcdoc loads a new document into the frame, so contentDocument is read only after the
  // load event. Before that it could be the empty page that is about to be replaced.
  await new Promise((resolve) => frame.addEventListener('load', resolve));
  return frame.contentDocument!;
}

test.each([
  { name: 'no size of its own', style: '', size: 16 },
  { name: 'relative sizes', style: 'html { font-size: 18px } body { font-size: 1rem }', size: 18 },
  { name: 'a fixed size', style: 'body { font-size: 15px }', size: 15 },
])('enlarges the text of a page with $name, and back', async ({ style, size }) => {
  const page = await showPage(style);
  const measure = () => Number.parseFloat(getComputedStyle(page.querySelector('p')!).fontSize);
  setTextSize(page, 150);
  // At 150 percent, 16 pixels become 24, 18 become 27 and 15 become 22.5. Going back to 100 must
  // leave exactly the book's size, with nothing of the enlargement kept.
  expect(measure()).toBe(size * 1.5);
  setTextSize(page, 100);
  expect(measure()).toBe(size);
});

test.each([
  { name: 'narrows lines that run across the window', style: '', width: 608 },
  { name: 'counts the margins of a page', style: 'body { margin: 0 250px 0 100px }', width: 608 },
  { name: 'narrows a wide column', style: 'body { max-width: 900px; margin: auto }', width: 608 },
  { name: 'leaves a column to the book', style: 'section { width: 500px; margin: auto }', width: 500 },
  { name: 'leaves a coloured ground', style: 'section { padding: 0 400px }', width: 400 },
])('$name', async ({ style, width }) => {
  // The margin is cleared first, so that a case can set its own after it. In the last case a
  // padding of 400 on both sides leaves 400 of the 1200 pixels, and that must stay.
  const page = await showPage(`body { margin: 0 } ${style}`);
  limitLines(page);
  expect(page.querySelector('p')!.getBoundingClientRect().width).toBeCloseTo(width, 0);
});

test('holds large pictures inside the page, unless the book says otherwise', async () => {
  const picture = '<svg width="3000" height="1500"></svg>';
  // The reader's limit is written with :where and has no specificity, so this rule wins for the
  // second picture, while the first is held to the width of the body.
  const page = await showPage('#own { max-width: none }');
  page.body.insertAdjacentHTML('beforeend', picture + picture);
  page.querySelectorAll('svg')[1]!.id = 'own';
  dressPage(page, true);
  const widths = [...page.querySelectorAll('svg')].map((svg) => svg.getBoundingClientRect().width);
  expect(widths[0]).toBeLessThan(1200);
  expect(widths[1]).toBe(3000);
});

test('lets all of a page be reached', async () => {
  const page = await showPage('html, body { height: 100%; overflow: hidden } p { height: 3000px }');
  dressPage(page, true);
  // The browser stops at the end of the page, far short of 9999. The bottom padding of 71 pixels,
  // 55 for the bar and 16 more, then keeps the paragraph's end inside the window.
  page.defaultView!.scrollTo(0, 9999);
  expect(page.querySelector('p')!.getBoundingClientRect().bottom).toBeLessThan(600);
});

test('brings what the keys go to above the lower bar', async () => {
  // The button ends at 570 + 30 = 600, just inside the window but under the bar. The tall
  // paragraph gives the page room to scroll when the button gets the focus.
  const page = await showPage('button { position: absolute; height: 30px; top: 570px } p { height: 3000px }');
  page.body.insertAdjacentHTML('beforeend', '<button>Play</button>');
  dressPage(page, true);
  const button = page.querySelector('button')!;
  button.focus();
  expect(button.getBoundingClientRect().bottom).toBeLessThan(600 - 55);
});

test.each([
  { name: 'keeps long lines of code on their ground', style: '', isWhole: true },
  { name: 'leaves code to its own scroll bar', style: 'overflow: auto', isWhole: false },
])('$name', async ({ style, isWhole }) => {
  const page = await showPage(`pre { width: 300px; ${style} }`);
  page.body.innerHTML = `<pre>${'x'.repeat(200)}</pre>`;
  dressPage(page, true);
  const { scrollWidth, clientWidth } = page.querySelector('pre')!;
  // Equal widths mean that nothing sticks out: the box has grown to its longest line. With a
  // scroll bar of its own it stays 300 pixels wide and the line runs on inside.
  expect(scrollWidth === clientWidth).toBe(isWhole);
});

test('keeps the shape that the book gives to a picture', async () => {
  const page = await showPage('');
  const picture = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>')}`;
  // The file is square, so only the attributes can give 3 to 1: 1200 by 400 shrinks to 600 by 200.
  // Without a width the rule doesn't apply, and a height of 40 gives 40 by 40.
  page.body.innerHTML = `<div style="width: 600px"><img src="${picture}" width="1200" height="400">
    <img src="${picture}" height="40"><img src="${picture}" width="90" height="30"></div>`;
  dressPage(page, true);
  await Promise.all([...page.images].map((image) => image.decode()));
  const sizes = [...page.images].map((image) => `${image.width} ${image.height}`);
  expect(sizes).toEqual(['600 200', '40 40', '90 30']);
});

// At a width of 1200 the cover would be 1600 high, less than twice its width, so it is limited to
// 600 - (8 + 71) = 521. The strip's 3600 is more than twice 1200 and stays.
test.each([
  { name: 'a cover whole', box: '0 0 300 400', height: 521 },
  { name: 'a long strip as it is', box: '0 0 100 300', height: 3600 },
])('shows $name', async ({ box, height }) => {
  const page = await showPage('body { margin: 0 }');
  page.body.innerHTML = `<svg width="100%" height="100%" viewBox="${box}" preserveAspectRatio="none"></svg>`;
  dressPage(page, true);
  expect(page.querySelector('svg')!.getBoundingClientRect().height).toBe(height);
});

test('shows a page that is a picture in the middle, wherever its words would begin', async () => {
  const page = await showPage('body { direction: rtl }');
  page.body.innerHTML = '<figure><svg width="300" height="400" viewBox="0 0 3 4"></svg></figure>';
  dressPage(page, true);
  // In the middle, a picture of 300 pixels leaves (1200 - 300) / 2 = 450 on either side.
  expect(page.querySelector('svg')!.getBoundingClientRect().left).toBeCloseTo(450, 0);
});

// A column of 608 pixels in the middle of 1200 begins at (1200 - 608) / 2 = 296. The coloured bar
// keeps the body's margin of 30 instead. In the verses each letter carries several accents, so the
// string is much longer than the line it makes.
test.each([
  { name: 'lets a page of a few words begin where the others do', markup: '<h1>Part two</h1>', left: 296 },
  { name: 'and a list', markup: '<ol style="padding: 0"><li>One</ol>', left: 296 },
  { name: 'and verses with many accents', markup: `<p>${'שָׁ֒'.repeat(50)}</p>`, left: 296 },
  { name: 'but leaves a coloured bar', markup: '<p style="background: black">Part two</p>', left: 30 },
])('$name', async ({ markup, left }) => {
  const page = await showPage('body { margin: 0 30px }');
  page.body.innerHTML = markup;
  limitLines(page);
  expect(page.body.querySelector('h1, li, p')!.getBoundingClientRect().left).toBe(left);
});
