const BLOCKS = 'p, ul, ol, dl, h1, h2, h3, h4, figure, table, pre';
/** A page's text starts where its first blocks do. */
const SAMPLES = 200;

/** Distances from the start of a page, in pixels. */
export interface PageFlow {
  /** Across the lines: downwards, or sideways where lines stand upright. */
  block: (box: DOMRect) => number;
  /** Along the lines, from their start. */
  inline: (box: DOMRect) => number;
}

/** `start` is an element at the start of the page. */
export function readFlow(start: Element): PageFlow {
  const { writingMode, direction } = start.ownerDocument.defaultView!.getComputedStyle(start);
  const { left, top, right } = start.getBoundingClientRect();
  const [fromLeft, fromRight] = [(box: DOMRect) => box.left - left, (box: DOMRect) => right - box.right];
  const fromTop = (box: DOMRect) => box.top - top;
  if (writingMode.startsWith('vertical')) {
    return { block: writingMode === 'vertical-lr' ? fromLeft : fromRight, inline: fromTop };
  }
  return { block: fromTop, inline: direction === 'rtl' ? fromRight : fromLeft };
}

/** How far from the page's edge its text begins. */
export function measureMargin(root: Element, { inline }: PageFlow): number {
  const distances = [...root.querySelectorAll(BLOCKS)]
    .slice(0, SAMPLES)
    .map((block) => block.getBoundingClientRect())
    .filter(({ width }) => width > 0)
    .map(inline);
  return distances.length > 0 ? Math.min(...distances) : 0;
}
