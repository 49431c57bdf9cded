interface ReadingSystem {
  name: string;
  version: string;
}

/** Script that describes the application to the documents of books, in the form that these expect. */
export function readingSystemScript({ name, version }: ReadingSystem): string {
  return `(${describe.toString()})(${JSON.stringify({ name, version })})`;
}

/** Runs in the documents: it can use nothing from outside its own text. */
function describe({ name, version }: ReadingSystem): void {
  const isBook = window !== top || location.hostname.startsWith('book-');
  if (!isBook) return;
  const features: Record<string, boolean> = {
    'dom-manipulation': true,
    'layout-changes': true,
    'touch-events': 'ontouchstart' in window,
    'mouse-events': true,
    'keyboard-events': true,
    'spine-scripting': true,
  };
  const hasFeature = (feature: string) => (Object.hasOwn(features, feature) ? features[feature] : undefined);
  Object.defineProperty(navigator, 'epubReadingSystem', {
    enumerable: true,
    value: Object.freeze({ name, version, hasFeature }),
  });
}
