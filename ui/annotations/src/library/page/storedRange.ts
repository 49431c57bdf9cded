import type { HighlightDescriptor, StoredRange } from '../libraryAnnotation.ts';
import { formulaTwin } from './contentElements.ts';
import { getNodesInRange, getTextNodes, type Leaf, lengthOf } from './contentWalk.ts';
import { getResourceNode } from './resourceAnchors.ts';
import { XPath } from './xPath.ts';

/** What other platforms count for a formula, however long it is. */
const MOBILE_MATHML_LENGTH = 3;

/** Describes a range of the page so that it can be found again; undefined when it holds no content. */
export function serializeNodes(range: Range, root: Element, ignoredItems: string): StoredRange | undefined {
  const pieces = getNodesInRange(range).filter(({ kind }) => kind !== 'closed');
  const [first, last] = [pieces[0], pieces.at(-1)];
  if (!first || !last) return undefined;

  const startElement = getResourceNode(first.node, ignoredItems, root);
  const endElement = getResourceNode(last.node, ignoredItems, root);
  const [start = '', end = ''] = XPath.fromNode([startElement, endElement], root);
  const beforeStart = leavesBefore(first, startElement);
  const beforeEnd = leavesBefore(last, endElement);
  const selected = startElement === endElement ? beforeEnd.slice(beforeStart.length) : beforeEnd;
  const [startFormulas, endFormulas] = [beforeStart, [...selected, last]].map(formulasOf);
  return {
    start,
    end,
    startOffset: sum(beforeStart.map(lengthOf)) + first.from,
    endOffset: sum(beforeEnd.map(lengthOf)) + last.to,
    isFromWeb: true,
    mathmlCount: endFormulas!.length,
    mathmlLength: sum(endFormulas!.map(formulaLength)),
    mathmlStartCount: startFormulas!.length,
    mathmlStartLength: sum(startFormulas!.map(formulaLength)),
  };
}

/** Finds the range of a highlight in the page; undefined when the page no longer has it. */
export function normalizeNodes(
  highlight: HighlightDescriptor,
  root: Element,
  range = root.ownerDocument.createRange(),
): Range | undefined {
  const [stored] = highlight.ranges ?? [];
  if (typeof stored?.start !== 'string' || typeof stored.end !== 'string') return undefined;
  const startElement = XPath.toNode(stored.start, root) as Element | null;
  const endElement = XPath.toNode(stored.end, root) as Element | null;
  if (!startElement || !endElement) return undefined;

  const { startOffset, endOffset } = createCustomRange(highlight, startElement, endElement);
  if (Number.isNaN(startOffset + endOffset)) return undefined;
  setStart(range, startElement, startOffset, beginsWithMedia(highlight));
  setEnd(range, endElement, endOffset, endsWithMedia(highlight));
  return range.collapsed ? undefined : range;
}

/**
 * The offsets as this page counts letters. Its formulas may be written or typeset otherwise than where the
 * range was made, so the letters that were counted for them there give way to those that they have here.
 */
export function createCustomRange(
  { ranges, hasMathml, content }: HighlightDescriptor,
  startElement: Element,
  endElement: Element,
): Pick<StoredRange, 'startOffset' | 'endOffset'> {
  const range = ranges[0]!;
  const { mathmlStartCount = 0, mathmlStartLength = 0, mathmlCount = 0, mathmlLength = 0 } = range;
  const [startOffset, endOffset] = [Number(range.startOffset), Number(range.endOffset)];
  const isFromPhone = range.isFromWeb === false;
  if (isFromPhone && !(hasMathml && content?.length > 0)) return { startOffset, endOffset };

  const growth = (element: Element, count: number, length: number) => {
    if (count === 0) return 0;
    const formulas = formulasOf(getTextNodes(element)).slice(0, count);
    return sum(formulas.map(formulaLength)) - (isFromPhone ? count * MOBILE_MATHML_LENGTH : length);
  };
  const isOneElement = startElement === endElement;
  return {
    startOffset: startOffset + growth(startElement, mathmlStartCount, mathmlStartLength),
    endOffset:
      endOffset +
      growth(
        endElement,
        mathmlCount + (isOneElement ? mathmlStartCount : 0),
        mathmlLength + (isOneElement ? mathmlStartLength : 0),
      ),
  };
}

function leavesBefore({ node }: Leaf, element: Element): Leaf[] {
  const leaves = getTextNodes(element);
  return leaves.slice(
    0,
    leaves.findIndex((leaf) => leaf.node === node),
  );
}

function formulasOf(leaves: Leaf[]): Leaf[] {
  return leaves.filter(({ kind }) => kind === 'mathml');
}

function formulaLength(leaf: Leaf): number {
  return lengthOf(leaf) + (formulaTwin(leaf.node as Element)?.textContent.length ?? 0);
}

function sum(numbers: number[]): number {
  return numbers.reduce((total, number) => total + number, 0);
}

function setStart(range: Range, element: Element, offset: number, isMediaFirst: boolean): void {
  let passed = 0;
  for (const leaf of getTextNodes(element)) {
    const length = lengthOf(leaf);
    const isMedia = isMediaFirst && length === 0 && passed === offset;
    if (passed + length > offset || isMedia || leaf.node === element) {
      if (leaf.kind === 'text') range.setStart(leaf.node, offset - passed);
      else range.setStartBefore(leaf.node);
      return;
    }
    passed += length;
  }
  range.setStart(element, element.childNodes.length);
}

function setEnd(range: Range, element: Element, offset: number, isMediaLast: boolean): void {
  let passed = 0;
  let last: { leaf: Leaf; to: number } | undefined;
  for (const leaf of getTextNodes(element)) {
    const length = lengthOf(leaf);
    const isMedia = isMediaLast && length === 0 && passed === offset;
    if (passed < offset || isMedia || leaf.node === element) {
      last = { leaf, to: Math.min(offset - passed, length) };
    }
    passed += length;
  }
  if (!last) range.setEnd(element, 0);
  else if (last.leaf.kind === 'text') range.setEnd(last.leaf.node, last.to);
  else range.setEndAfter(last.leaf.node);
}

/** Pictures and films have no letters: the highlight's content tells on which side of an offset they lie. */
function beginsWithMedia({ content }: HighlightDescriptor): boolean {
  const first = content?.[0];
  return first?.type === 'media' && !first.content.displayTitle?.length && !first.content.label?.length;
}

function endsWithMedia({ content }: HighlightDescriptor): boolean {
  const last = content?.at(-1);
  return last?.type === 'media' && !last.content.caption?.length && !last.content.credit?.length;
}
