import type { SyntheticEvent } from 'react';

/** Thumbnails have no room for words: their ground stays. */
export function hideMissing({ currentTarget }: SyntheticEvent<HTMLElement>): void {
  currentTarget.style.visibility = 'hidden';
}
