import type { KeyboardEvent } from 'react';

import type { Direction } from './thumbnailStrip.ts';

/** To which neighbour an arrow key leads, the way the lines run; nothing for other keys. */
export function readStep({ key, currentTarget }: KeyboardEvent<Element>): Direction | undefined {
  if (key !== 'ArrowLeft' && key !== 'ArrowRight') return undefined;
  const isMirrored = currentTarget.matches(':dir(rtl)');
  return (key === 'ArrowRight') === isMirrored ? 'prev' : 'next';
}
