import { Children, type ReactNode, useLayoutEffect, useRef, useState } from 'react';

import { useMediaPlace } from '../controls/place/mediaPlace.ts';

import css from './responsive.module.css';

interface VideoResponsiveProps {
  /** Selects the element of the page whose size is followed. */
  domToWatch?: string;
  /** Which of the children is given its size. */
  watchIndex?: number;
  children?: ReactNode;
}

/** On each axis, in pixels. */
const MARGIN = 18;

/** The largest picture of 16 to 9 that has room in a width and a height. */
export function fitFilm(width: number, height: number): { width: number; height: number } {
  return {
    width: Math.min(width, Math.round((height / 9) * 16)),
    height: Math.min(height, Math.round((width / 16) * 9)),
  };
}

/** Gives a player as much of an element of the page as a film can fill. */
export function VideoResponsive({ domToWatch = '', watchIndex = 0, children }: VideoResponsiveProps) {
  const { page } = useMediaPlace();
  const wrapper = useRef<HTMLDivElement>(null);
  const [size, setSize] = useState<{ width: number; height: number }>();

  useLayoutEffect(() => {
    let known = '';
    const follow = () => {
      const watched = domToWatch && page.querySelector(domToWatch);
      if (!watched) return;
      const [width, height] = [watched.clientWidth - MARGIN, watched.clientHeight - MARGIN];
      if (known === `${width} ${height}`) return;
      known = `${width} ${height}`;
      const fitting = fitFilm(width, height);
      wrapper.current!.style.width = `${fitting.width}px`;
      setSize(fitting);
    };
    follow();
    const view = page.defaultView;
    view?.addEventListener('resize', follow);
    return () => view?.removeEventListener('resize', follow);
  }, [page, domToWatch]);

  return (
    <div ref={wrapper} className={`${css.container} responsive-container`}>
      {Children.toArray(children).map((child, index) =>
        index === watchIndex ? (
          // They keep their order.
          <div key={index} style={size ?? { width: 'auto', height: 'auto' }}>
            {child}
          </div>
        ) : (
          child
        ),
      )}
    </div>
  );
}
