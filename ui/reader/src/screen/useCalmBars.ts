import { useRef, useState } from 'react';

/** The bars step back while the user reads on, and return at the page's end or on the way back. */
export function useCalmBars() {
  const [isCalm, setCalm] = useState(false);
  const lastOffset = useRef<number>(undefined);
  return {
    isCalm,
    /** A page opens with the bars in sight; its first scrolling is the reader's own, to the page's start. */
    reset: () => {
      lastOffset.current = undefined;
      setCalm(false);
    },
    follow: ({ before, after }: { before: number; after: number }) => {
      const moved = before - (lastOffset.current ?? before);
      lastOffset.current = before;
      if (after < 8) setCalm(false);
      else if (Math.abs(moved) > 2) setCalm(moved > 0);
    },
  };
}
