/** Marks by which turning pages is measured; the detail of each holds the view's id. */
const PAGE_REQUESTED = 'reader-page-requested';
const PAGE_PAINTED = 'reader-page-painted';

export function markPageRequested(viewId: string): void {
  performance.mark(PAGE_REQUESTED, { detail: { viewId } });
}

export function markPagePainted(viewId: string): void {
  performance.mark(PAGE_PAINTED, { detail: { viewId } });
}

/** Runs once what has just changed has been drawn. Returns the operation that calls it off. */
export function afterPainting(run: () => void): () => void {
  const { port1, port2 } = new MessageChannel();
  port1.addEventListener('message', run);
  port1.start();
  // A message that is sent before a frame is drawn arrives after it.
  const frame = requestAnimationFrame(() => port2.postMessage(null));
  return () => {
    cancelAnimationFrame(frame);
    port1.close();
  };
}
