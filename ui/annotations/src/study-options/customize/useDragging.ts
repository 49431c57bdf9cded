import { followPointer, holdBetween } from '@velmora/framework/gestures';
import type { PointerEvent } from 'react';

/** For the header of a dialog: moves the dialog with the pointer, and keeps its header in the window. */
export function useDragging() {
  return {
    onPointerDown: (event: PointerEvent<HTMLElement>) => {
      const { target, currentTarget } = event;
      const dialog = currentTarget.parentElement;
      if (!dialog || (target as Element).closest('button')) return;
      const { left, top, width } = dialog.getBoundingClientRect();
      const [x = 0, y = 0] = dialog.style.translate.split(' ').map(Number.parseFloat);
      followPointer(event, (across, down) => {
        const newLeft = holdBetween(left + across, 0, window.innerWidth - width);
        const newTop = holdBetween(top + down, 0, window.innerHeight - currentTarget.offsetHeight);
        dialog.style.translate = `${x + newLeft - left}px ${y + newTop - top}px`;
      });
    },
  };
}
