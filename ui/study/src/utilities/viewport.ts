import { debounce } from '@mui/material/utils';
import { useEffect, useState } from 'react';

/** Widths in pixels at which the widgets change. */
export const BREAKPOINTS = {
  narrowBreakpoint: 600,
  tabletBreakpoint: 768,
  tabletNewBreakpoint: 834,
  mainBreakpoint: 1024,
  desktopBreakpoint: 1280,
  ultrawidescreenBreakpoint: 1920,
} as const;

const RESIZE_PAUSE = 200;

/** Whether some of the element can be seen while the page is not scrolled. */
export function isPartiallyInViewport(element: HTMLElement): boolean {
  const { offsetTop, offsetLeft, offsetHeight, offsetWidth } = element;
  return (
    offsetTop < window.innerHeight &&
    offsetTop > -offsetHeight &&
    offsetLeft > -offsetWidth &&
    offsetLeft < window.innerWidth
  );
}

export interface WindowSize {
  width: number;
  height: number;
}

/** The size of the window, which is read again once a resize has come to rest. */
export function useWindowSize(): WindowSize {
  const [size, setSize] = useState(measure);
  useEffect(() => {
    const read = debounce(() => setSize(measure()), RESIZE_PAUSE);
    window.addEventListener('resize', read);
    return () => {
      read.clear();
      window.removeEventListener('resize', read);
    };
  }, []);
  return size;
}

function measure(): WindowSize {
  const { documentElement: root, body } = document;
  return {
    width: root.clientWidth || body.clientWidth || window.innerWidth,
    height: root.clientHeight || body.clientHeight || window.innerHeight,
  };
}
