import { useLayoutEffect } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { setPageFont } from './pageFonts.ts';
import { setPageTheme } from './pageThemes.ts';
import type { PageToolProps } from './pageToolProps.ts';

/** Gives a page the colours and the type that the user reads best. */
export function PageStyle({ page: { document, item } }: PageToolProps) {
  const { style } = useBookSession();
  const isFixed = item.layout?.isFixed === true;
  useLayoutEffect(() => {
    const life = new AbortController();
    setPageTheme(document, style.theme, life.signal);
    return () => life.abort();
  }, [document, style.theme]);
  useLayoutEffect(() => {
    // Letters of a fixed page stand where its own type puts them.
    if (!isFixed) setPageFont(document, style.font);
  }, [document, style.font, isFixed]);
  return null;
}
