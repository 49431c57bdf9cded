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

/** Keeps Tab inside a container: from its last focusable element to the first, and back with Shift. */
export function scopeTab(
  container: HTMLElement,
  event: Pick<KeyboardEvent, 'shiftKey' | 'preventDefault'>,
): void {
  const focusable = [...container.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (element) => element.tabIndex >= 0 && element.checkVisibility({ visibilityProperty: true }),
  );
  const focused = document.activeElement;
  const edge = event.shiftKey ? focusable[0] : focusable.at(-1);
  const isInside = container !== focused && container.contains(focused);
  if (isInside && edge && focused !== edge) return;
  event.preventDefault();
  (event.shiftKey ? focusable.at(-1) : focusable[0])?.focus();
}
