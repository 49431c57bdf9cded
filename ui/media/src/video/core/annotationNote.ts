import { Utilities } from '@velmora/framework/utilities';

import type { MarkupAnnotation } from '../../core/markup/interactiveMarkup.ts';
import type { VideoPlayerState } from './videoPlayerState.ts';

type ShownNote = Pick<
  VideoPlayerState,
  'showOverlay' | 'displayMessage' | 'overlayLeft' | 'overlayTop' | 'overlayWidth' | 'overlayHeight'
>;

/** Where the pointer is, in per cent of the picture. */
export interface Point {
  x: number;
  y: number;
}

const NO_NOTE: Pick<ShownNote, 'showOverlay' | 'displayMessage'> = { showOverlay: false, displayMessage: '' };

/** The note of the hot area under the pointer, if it is its time; of several the last one. */
export function findNote(
  annotations: readonly MarkupAnnotation[],
  pointer: Point | undefined,
  time: number,
): Partial<ShownNote> {
  const found = annotations.findLast((one) => pointer && holds(one, pointer) && isDue(one, time));
  const note = found?.note;
  if (!note) return NO_NOTE;
  return {
    showOverlay: true,
    displayMessage: note.text ?? '',
    overlayLeft: toNumber(note.x),
    overlayTop: toNumber(note.y),
    overlayWidth: toNumber(note.width),
    overlayHeight: note.height === 'auto' ? 'auto' : toNumber(note.height),
  };
}

function holds({ x, y, width, height }: MarkupAnnotation, pointer: Point): boolean {
  const [left, top] = [toNumber(x), toNumber(y)];
  const isAcross = left <= pointer.x && pointer.x <= left + toNumber(width);
  return isAcross && top <= pointer.y && pointer.y <= top + toNumber(height);
}

function isDue({ note }: MarkupAnnotation, time: number): boolean {
  const start = Utilities.convert24ToSeconds(note?.starttime);
  return start <= time && time <= Utilities.convert24ToSeconds(note?.endtime);
}

function toNumber(text: string | undefined): number {
  return Number.parseInt(text ?? '', 10) || 0;
}
