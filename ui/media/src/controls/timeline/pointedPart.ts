/** How far along a bar the pointer stands, from 0 to 1, the way that lines run there. */
export function findPointedPart(bar: Element, { clientX }: { clientX: number }): number {
  const { left, right, width } = bar.getBoundingClientRect();
  const isRightToLeft = getComputedStyle(bar).direction === 'rtl';
  const part = (isRightToLeft ? right - clientX : clientX - left) / width;
  return Math.min(Math.max(part, 0), 1) || 0;
}
