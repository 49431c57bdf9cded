export type DataLayerEntry = Record<string, unknown>;

declare global {
  interface Window {
    /** The page's analytics queue, when its host provides one. */
    dataLayer?: { push(entry: DataLayerEntry): unknown };
    /** Forwards entries to the in-app guidance service, when the host installed it. */
    passEventToAppcues?: (entry: DataLayerEntry) => void;
  }
}

export function deliverEntry(entry: DataLayerEntry): void {
  if (!window.dataLayer) return;
  window.dataLayer.push(entry);
  window.passEventToAppcues?.(entry);
}

/**
 * Takes over the entries that this page's frames post, each with a copy of the library of its own.
 * Called by the top window; returns the operation that ends it.
 */
export function receiveFrameEntries(isEnabled: () => boolean = () => true): () => void {
  const receive = ({ data, origin, source }: MessageEvent<unknown>) => {
    if (origin !== window.location.origin || !isFrameOfThisPage(source)) return;
    if (isEntry(data) && isEnabled()) deliverEntry(data);
  };
  window.addEventListener('message', receive);
  return () => window.removeEventListener('message', receive);
}

function isFrameOfThisPage(source: MessageEventSource | null): boolean {
  if (!source || !('parent' in source)) return false;
  // A frame that is gone when its message arrives has no parent any more.
  for (let frame: Window | null = source; frame && frame !== frame.parent; frame = frame.parent) {
    if (frame.parent === window) return true;
  }
  return false;
}

/** Frames post other messages too; an entry has all the fields that the dispatcher sets. */
function isEntry(data: unknown): data is DataLayerEntry {
  if (typeof data !== 'object' || data === null) return false;
  return ['label', 'category', 'productId', 'appVersion', 'event'].every((field) =>
    Object.hasOwn(data, field),
  );
}
