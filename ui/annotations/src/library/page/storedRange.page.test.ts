import { expect, test } from 'vitest';

import type { ContentEntry } from '../highlightContent.ts';
import type { HighlightDescriptor, StoredRange } from '../libraryAnnotation.ts';
import { createRandom } from '../testRandom.ts';
import { getNodesInRange } from './contentWalk.ts';
import { normalizeNodes, serializeNodes } from './storedRange.ts';

const IGNORED = 'span, a, b, i, em, math, mi, mo';
const BODY = `
  <section>
    <h1>Waves</h1>
    <p>Its <b>speed</b> is <math><mi>v</mi><mo>=</mo><mi>f</mi></math>, see <a href="#x">there</a>.</p>
    <p>A <em>buoy</em> rises<br/> and falls.</p>
    <figure><img src="a.png" alt=""/><figcaption>A buoy</figcaption></figure>
    <div>Loose text <svg xmlns="http://www.w3.org/2000/svg"><text>drawn</text></svg> beside a drawing</div>
    <script type="text/plain">hidden</script>
    <ul><li>one</li><li>two <ul><li>three</li></ul></li></ul>
  </section>`;

function openPage(isXhtml: boolean): Document {
  const head = '<head><title>Page</title></head>';
  return isXhtml
    ? new DOMParser().parseFromString(
        `<html xmlns="http://www.w3.org/1999/xhtml">${head}<body>${BODY}</body></html>`,
        'application/xhtml+xml',
      )
    : new DOMParser().parseFromString(`<!doctype html><html>${head}<body>${BODY}</body></html>`, 'text/html');
}

function covered(range: Range | undefined): string[] {
  return range
    ? getNodesInRange(range)
        .filter(({ kind }) => kind !== 'closed')
        .map(({ kind, node, from, to }) => `${kind}:${node.textContent?.slice(from, to)}`)
    : [];
}

const PICTURE = { type: 'media', content: { label: '', displayTitle: [], caption: '', credit: '' } };

/** With as much content as tells pictures from the text beside them. */
function describe(stored: StoredRange, range: Range): HighlightDescriptor {
  const entries = covered(range)
    .filter((piece) => piece.split(':')[1]?.trim() || piece.startsWith('image'))
    .map((piece) => (piece.startsWith('image') ? PICTURE : { type: 'text', content: { text: piece } }));
  return { hasMathml: true, content: entries as ContentEntry[], ranges: [stored] };
}

test.each([{ isXhtml: true }, { isXhtml: false }])(
  'finds random ranges again (XHTML: $isXhtml)',
  ({ isXhtml }) => {
    const page = openPage(isXhtml);
    const random = createRandom(7);
    const nodes: Node[] = [];
    const walker = page.createTreeWalker(page.body, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT);
    while (walker.nextNode()) nodes.push(walker.currentNode);
    const pick = () => {
      const node = nodes[random(nodes.length)]!;
      const length = node.nodeType === Node.TEXT_NODE ? (node as Text).length : node.childNodes.length;
      return { node, offset: random(length + 1) };
    };
    const failed: unknown[] = [];
    for (let run = 0; run < 2000; run += 1) {
      const range = page.createRange();
      const [one, other] = [pick(), pick()];
      range.setStart(one.node, one.offset);
      range.setEnd(other.node, other.offset);
      const stored = serializeNodes(range, page.body, IGNORED);
      if (!stored) continue;
      const found = covered(normalizeNodes(describe(stored, range), page.body));
      if (JSON.stringify(found) !== JSON.stringify(covered(range)))
        failed.push({ stored, found, wanted: covered(range) });
    }
    expect(failed.slice(0, 3)).toEqual([]);
    expect(failed.length).toBe(0);
  },
);
