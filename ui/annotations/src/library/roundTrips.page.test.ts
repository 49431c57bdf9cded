import { afterEach, expect, test } from 'vitest';

import { quotedWords } from '../notes/index.ts';
import type { LibraryAnnotation } from './libraryAnnotation.ts';
import { openFrame, readHighlights, type TestFrame } from './testFrame.ts';
import { createRandom } from './testRandom.ts';

afterEach(() => document.body.replaceChildren());

const PICTURE = 'data:image/gif;base64,R0lGODlhAQABAAAAACw=';
const MATH = '<math xmlns="http://www.w3.org/1998/Math/MathML"><mi>v</mi><mo>=</mo><mi>f</mi></math>';
const PAGE = `
  <h1>Waves</h1>
  <p resource="urn:speed">Its <b>speed</b> is ${MATH}, see <a href="#x">there</a> and ${MATH}.</p>
  <div>Loose <span><p>odd</p></span> text <img alt="" src="${PICTURE}"/> here</div>
  <figure><img alt="A buoy" src="${PICTURE}"/><figcaption>A <em>buoy</em></figcaption></figure>
  <ul><li>one</li><li>two <ul><li>three</li></ul> four</li></ul>
  <figure><video controls="controls"></video><figcaption>Swell</figcaption></figure>
  <table><tbody><tr><td>5</td><td>6</td></tr></tbody></table>`;

test.each([{ type: 'application/xhtml+xml' }, { type: 'text/html' }] as const)(
  'finds random highlights again among each other ($type)',
  async ({ type }) => {
    const random = createRandom(11);
    const first = await openFrame(PAGE, { type });
    const plain = first.page.body.innerHTML;
    for (let count = 0; count < 60; count += 1) {
      first.view.selectionRange = pickRange(first, random);
      try {
        first.annotations.create({ color: '#f4d97b', annotationType: 'Highlight' });
      } catch {
        // Nothing but blanks or borders was selected.
      }
    }
    await expect.poll(() => first.messages.length).toBeGreaterThan(30);
    const stored = first.messages.map(({ data }) => data!.annotation as LibraryAnnotation);

    const second = await openFrame(PAGE, { type });
    second.annotations.load(stored.toSorted(() => random(3) - 1));
    const read = ({ page }: TestFrame) =>
      stored.map(({ id }) => readHighlights(page, id).replaceAll(/\s/g, ''));
    await expect.poll(() => read(second)).toEqual(read(first));
    // Other programs store their words in the content alone.
    const third = await openFrame(PAGE, { type });
    const quote = ({ highlight }: LibraryAnnotation) => quotedWords({ highlight });
    third.annotations.load(stored.map((one) => ({ ...one, selectedText: quote(one) })));
    await expect.poll(() => read(third)).toEqual(read(first));

    for (const { id } of stored) first.annotations.delete(id);
    await expect.poll(() => first.page.querySelector('.annotator-hl')).toBeNull();
    expect(first.page.body.innerHTML).toBe(plain);
  },
);

function pickRange({ page }: TestFrame, random: (limit: number) => number): Range {
  const nodes: Node[] = [];
  const walker = page.createTreeWalker(page.body, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT);
  while (walker.nextNode()) nodes.push(walker.currentNode);
  const range = page.createRange();
  const [one, other] = [nodes[random(nodes.length)]!, nodes[random(nodes.length)]!];
  const lengthOf = (node: Node) =>
    node.nodeType === Node.TEXT_NODE ? (node as Text).length : node.childNodes.length;
  range.setStart(one, random(lengthOf(one) + 1));
  range.setEnd(other, random(lengthOf(other) + 1));
  return range;
}
