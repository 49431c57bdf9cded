/**
 * What a key does together with Ctrl, or with Command on a Mac; function keys stand alone. All of the reader's are
 * here, so that no two of its tools take the same. Where several do one thing, tooltips name the first.
 */
export const SHORTCUTS = {
  '+': 'larger',
  '=': 'larger',
  '-': 'smaller',
  0: 'ownSize',
  d: 'bookmark',
  f: 'search',
  g: 'nextHit',
  F3: 'nextHit',
  j: 'notebook',
  k: 'flashcards',
  z: 'undo',
} as const;

export type Shortcut = (typeof SHORTCUTS)[keyof typeof SHORTCUTS];
