import { useEffect, useState } from 'react';

interface StackingOptions {
  /** Whether an ancestor's 0 is passed over. */
  skipsZero?: boolean;
}

/** Above what the pop-ups of a player stack: its offset and the level of the nearest stacked ancestor. */
export function useStackingBase(
  root: HTMLElement | null,
  zOffset: number | string | undefined,
  { skipsZero = false }: StackingOptions = {},
): number {
  const [level, setLevel] = useState(0);
  useEffect(() => {
    // Measured once, when the host's styles are there.
    const timer = setTimeout(() => setLevel(findLevel(root, skipsZero)));
    return () => clearTimeout(timer);
  }, [root, skipsZero]);
  return (Number.parseInt(String(zOffset), 10) || 0) + level;
}

function findLevel(start: HTMLElement | null, skipsZero: boolean): number {
  const view = start?.ownerDocument.defaultView;
  for (let element = start; view && element; element = element.parentElement) {
    const level = Number.parseInt(view.getComputedStyle(element).zIndex, 10);
    if (!Number.isNaN(level) && (level !== 0 || !skipsZero)) return level;
  }
  return 0;
}
