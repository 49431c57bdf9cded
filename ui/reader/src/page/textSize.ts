/**
 * Sets the size of a page's text in per cent of the book's own. The root carries it, so that measures
 * relative to it grow too; a body that fixes its own size is told as well.
 */
export function setTextSize(page: Document, percent: number): void {
  const { documentElement: root, body } = page;
  if (!body || !page.defaultView) return;
  const sizeOf = (element: Element) => Number.parseFloat(getComputedStyle(element).fontSize);
  for (const element of [root, body]) element.style.removeProperty('font-size');
  if (percent === 100) return;
  const original = { root: sizeOf(root), body: sizeOf(body) };
  const factor = percent / 100;
  root.style.setProperty('font-size', `${original.root * factor}px`, 'important');
  if (sizeOf(body) === original.body) {
    body.style.setProperty('font-size', `${original.body * factor}px`, 'important');
  }
}
