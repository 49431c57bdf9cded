import { useEffect } from 'react';

/** Names the window after what is read in it; the former name comes back when that is closed. */
export function useWindowTitle(parts: (string | undefined)[]): void {
  const title = [...new Set(parts)].filter(Boolean).join(' – ');
  useEffect(() => {
    const before = document.title;
    document.title = title || before;
    return () => {
      document.title = before;
    };
  }, [title]);
}
