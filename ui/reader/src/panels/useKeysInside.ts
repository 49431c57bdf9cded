import { useEffect, useLayoutEffect, useRef, useState } from 'react';

/** Leads the keys into what has opened beside the text, and back to where they were when it closes. */
export function useKeysInside(isWanted = true) {
  const place = useRef<HTMLElement>(null);
  const [opener] = useState(() => document.activeElement);
  useEffect(() => {
    if (isWanted && !place.current!.contains(document.activeElement)) place.current!.focus();
  }, [isWanted]);
  useLayoutEffect(() => {
    const element = place.current!;
    return () => {
      if (!element.contains(document.activeElement)) return;
      // Another page may have taken the place of the one that had them.
      const target = opener?.matches('iframe') ? document.getElementById('contentIframe') : opener;
      (target as HTMLElement | null)?.focus();
    };
  }, [opener]);
  return place;
}
