/**
 * A picture without words adorns what stands beside it. One that can't be loaded leaves its place empty, in place of the
 * browser's mark for a fault.
 */
export function hideMissingPictures(page: Document, signal: AbortSignal): void {
  const hidden = new WeakSet<EventTarget>();
  const hide = ({ target }: Event) => {
    if (!(target instanceof HTMLImageElement) || target.alt) return;
    target.style.visibility = 'hidden';
    hidden.add(target);
  };
  const show = ({ target }: Event) => {
    if (!target || !hidden.delete(target)) return;
    (target as HTMLImageElement).style.visibility = '';
  };
  // Neither event bubbles.
  page.addEventListener('error', hide, { capture: true, signal });
  page.addEventListener('load', show, { capture: true, signal });
}
