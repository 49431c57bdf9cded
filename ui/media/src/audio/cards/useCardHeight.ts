import { type CSSProperties, useSyncExternalStore } from 'react';

const DEFAULT_TOP = 87;
const OFFSET = 10;
/** Least height of the open card, and of its list. */
const LEAST_CARD = 261;
const LEAST_LIST = 170;
/** What stands above the list. */
const CONTROLS = 190;

/** Where the card stands, and how far it may reach down the window. */
export function useCardHeight(
  top = DEFAULT_TOP,
  isExpanded: boolean,
): Record<'card' | 'list', CSSProperties> {
  const room = useSyncExternalStore(followWindow, () => innerHeight) - top - OFFSET;
  const card = room < LEAST_CARD ? { minHeight: LEAST_CARD, maxHeight: LEAST_CARD } : { maxHeight: room };
  return {
    card: { top: top + OFFSET, ...(isExpanded && card) },
    list: { maxHeight: Math.max(room - CONTROLS, LEAST_LIST) },
  };
}

function followWindow(onChange: () => void): () => void {
  addEventListener('resize', onChange);
  return () => removeEventListener('resize', onChange);
}
