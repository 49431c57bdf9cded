import type { PointerEvent } from 'react';

/** For the header of a dialog: moves the dialog with the pointer, and keeps its header in the window. */
export function useDragging() {
  return {
    onPointerDown: ({ target, currentTarget, pointerId, clientX, clientY }: PointerEvent<HTMLElement>) => {
      const dialog = currentTarget.parentElement;
      if (!dialog || (target as Element).closest('button')) return;
      const { left, top, width } = dialog.getBoundingClientRect();
      const [x = 0, y = 0] = dialog.style.translate.split(' ').map(Number.parseFloat);
      const drag = (event: globalThis.PointerEvent) => {
        const across = clamp(left + event.clientX - clientX, 0, window.innerWidth - width);
        const down = clamp(top + event.clientY - clientY, 0, window.innerHeight - currentTarget.offsetHeight);
        dialog.style.translate = `${x + across - left}px ${y + down - top}px`;
      };
      // Also over the pages, whose frames keep the pointer to themselves.
      currentTarget.setPointerCapture(pointerId);
      currentTarget.addEventListener('pointermove', drag);
      const end = () => currentTarget.removeEventListener('pointermove', drag);
      currentTarget.addEventListener('lostpointercapture', end, { once: true });
    },
  };
}

function clamp(value: number, least: number, most: number): number {
  return Math.min(Math.max(value, least), Math.max(least, most));
}
