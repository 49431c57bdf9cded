import { useEffect } from 'react';

import type { PageToolProps } from '../page/pageToolProps.ts';
import { TextCaret } from './textCaret.ts';

export function SelectByKeys({ page: { document }, isShown }: PageToolProps) {
  useEffect(() => {
    if (!isShown) return undefined;
    const life = new AbortController();
    new TextCaret(document).listen(life.signal);
    return () => life.abort();
  }, [document, isShown]);
  return null;
}
