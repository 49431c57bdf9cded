const FOCUSABLE = [
  'a[href]',
  'area[href]',
  'button:enabled',
  'input:enabled:not([type="hidden"])',
  'select:enabled',
  'textarea:enabled',
  'summary',
  'iframe',
  'audio[controls]',
  'video[controls]',
  '[contenteditable]:not([contenteditable="false"])',
  '[tabindex]',
].join();

/** What Tab reaches in a container, in the order of the document. */
export function findTabStops(container: Element): HTMLElement[] {
  return [...container.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (element) => element.tabIndex >= 0 && element.checkVisibility({ visibilityProperty: true }),
  );
}

/** Keeps Tab inside a container: from its last focusable element to the first, and back with Shift. */
export function scopeTab(
  container: HTMLElement,
  event: Pick<KeyboardEvent, 'shiftKey' | 'preventDefault'>,
): void {
  const focusable = findTabStops(container);
  const focused = container.ownerDocument.activeElement;
  const edge = event.shiftKey ? focusable[0] : focusable.at(-1);
  const isInside = container !== focused && container.contains(focused);
  if (isInside && edge && focused !== edge) return;
  event.preventDefault();
  (event.shiftKey ? focusable.at(-1) : focusable[0])?.focus();
}
