/** Marks by which turning pages is measured; the detail of each holds the view's id. */
export const PAGE_REQUESTED = 'reader-page-requested';
export const PAGE_PAINTED = 'reader-page-painted';

export function markPageRequested(viewId: string): void {
  performance.mark(PAGE_REQUESTED, { detail: { viewId } });
}

/** Called once the page is on its way to the screen; the mark comes when it has been drawn. */
export function markPagePainted(viewId: string): void {
  requestAnimationFrame(() => {
    const { port1, port2 } = new MessageChannel();
    port1.addEventListener('message', () => {
      performance.mark(PAGE_PAINTED, { detail: { viewId } });
      port1.close();
    });
    port1.start();
    port2.postMessage(null);
  });
}
