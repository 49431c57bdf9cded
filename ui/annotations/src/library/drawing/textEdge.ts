const BLOCKS = 'p, ul, ol, dl, h1, h2, h3, h4, figure, table, pre';
/** A page's text starts where its first blocks do. */
const SAMPLES = 200;

/** How far a page's text begins from the given place, in pixels along its lines. */
export function measureTextEdge(root: Element, start: Element): number {
  const isRightToLeft = root.ownerDocument.defaultView!.getComputedStyle(root).direction === 'rtl';
  const { left, right } = start.getBoundingClientRect();
  const distances = [...root.querySelectorAll(BLOCKS)]
    .slice(0, SAMPLES)
    .map((block) => block.getBoundingClientRect())
    .filter(({ width }) => width > 0)
    .map((box) => (isRightToLeft ? right - box.right : box.left - left));
  return distances.length > 0 ? Math.min(...distances) : 0;
}
