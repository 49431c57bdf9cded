import createCache from '@emotion/cache';
import { CacheProvider } from '@emotion/react';
import { type ReactNode, useEffect, useState } from 'react';

/** The library's own styles, which a page in a frame gets as a sheet. Their class names are the same there. */
const styles = import.meta.glob<string>('../**/*.module.css', {
  query: '?inline',
  import: 'default',
  eager: true,
});

/** Styles for what is drawn into another document; its own sheets stay as they are. */
export function FrameScope({ page, children }: { page: Document; children: ReactNode }) {
  const [cache] = useState(() => createCache({ key: 'frame', container: page.head }));
  useEffect(() => {
    // A sheet of the main window is refused there.
    const { CSSStyleSheet } = page.defaultView as Window & typeof globalThis;
    const sheet = new CSSStyleSheet();
    sheet.replaceSync(Object.values(styles).join('\n'));
    page.adoptedStyleSheets.push(sheet);
    return () => {
      page.adoptedStyleSheets = page.adoptedStyleSheets.filter((one) => one !== sheet);
    };
  }, [page]);
  return <CacheProvider value={cache}>{children}</CacheProvider>;
}
