import type { KeyboardEvent } from 'react';

import type { PictureZoom } from './PictureZoom.ts';

/** Pixels by which an arrow key moves the picture. */
const STEP = 80;

const moves: Partial<Record<string, readonly [x: number, y: number]>> = {
  ArrowLeft: [STEP, 0],
  ArrowRight: [-STEP, 0],
  ArrowUp: [0, STEP],
  ArrowDown: [0, -STEP],
};

/** Over an enlarged picture the arrow keys look around; plus and minus zoom at any time. Answers whether a key did. */
export function lookAround(event: KeyboardEvent, zoom: PictureZoom): boolean {
  if (event.ctrlKey || event.metaKey || event.altKey) return false;
  const move = zoom.getLevel() > 0 ? moves[event.key] : undefined;
  if (move) zoom.moveBy(...move, 0.1);
  else if (event.key === '+' || event.key === '=') zoom.zoomIn();
  else if (event.key === '-') zoom.zoomOut();
  else return false;
  event.preventDefault();
  event.stopPropagation();
  return true;
}
