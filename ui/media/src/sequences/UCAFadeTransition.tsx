import { isCalm } from '@velmora/framework/theme';
import { type CSSProperties, type ReactNode, useEffect, useState } from 'react';

import { joinClasses } from '../controls/place/themes.ts';
import { useTimer } from '../controls/useTimer.ts';
import type { FadeSpeed } from './sequenceData.ts';

import css from './UCAFadeTransition.module.css';

interface UCAFadeTransitionProps {
  /** What is shown; another index fades it in. */
  imageIndex: number;
  /** In milliseconds. */
  transitionTimeout: number;
  /** What records call that time. */
  transitionSpeed: FadeSpeed;
  draw: (imageIndex: number) => ReactNode;
}

/** Fades one slide into the next. */
export function UCAFadeTransition(props: UCAFadeTransitionProps) {
  const { imageIndex, transitionTimeout, transitionSpeed, draw } = props;
  const [shown, setShown] = useState({ imageIndex, leaving: -1, time: 0 });
  const timer = useTimer();
  if (shown.imageIndex !== imageIndex) {
    const time = isCalm() ? 0 : transitionTimeout;
    setShown({ imageIndex, leaving: time > 0 ? shown.imageIndex : -1, time });
  }
  const { leaving, time } = shown;
  useEffect(() => {
    if (leaving < 0) return undefined;
    timer.start(time, () => setShown((now) => ({ ...now, leaving: -1 })));
    return timer.stop;
  }, [leaving, time, imageIndex, timer]);

  const boxes = leaving < 0 ? [imageIndex] : [leaving, imageIndex];
  return (
    <div className={css.group} style={{ '--fade-time': `${time}ms` } as CSSProperties}>
      {boxes.map((index) => (
        <div
          key={index}
          aria-hidden={index === leaving}
          className={joinClasses(
            css.item,
            'img-item-container',
            leaving >= 0 &&
              (index === leaving
                ? joinClasses(css.exit, 'fade-exit', `fade-exit-active-${transitionSpeed}`)
                : joinClasses(css.enter, 'fade-enter', `fade-enter-active-${transitionSpeed}`)),
          )}
        >
          {draw(index)}
        </div>
      ))}
    </div>
  );
}
