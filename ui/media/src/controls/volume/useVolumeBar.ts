import { type PointerEvent, useEffect, useEffectEvent, useRef, useState } from 'react';

import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import { useMediaPlace } from '../place/mediaPlace.ts';
import { useTimer } from '../useTimer.ts';
import type { VolumeLook } from './volumeLook.ts';

const LEAVING_DELAY = 250;
const PHONE_DELAY = 4000;
/** Room in pixels that the bar needs above its button. */
const ROOM_ABOVE = 165;

interface VolumeBarOptions {
  opening: VolumeLook['opening'];
  /** Whether the bar itself also keeps the control open, as it floats apart from its button. */
  isOpenedByBar: boolean;
  onMouseEnter?: () => void;
  onMouseLeave?: () => void;
}

/** When the bar with the volume's slider is shown, and on which side of its button. */
export function useVolumeBar({ opening, isOpenedByBar, onMouseEnter, onMouseLeave }: VolumeBarOptions) {
  const { page } = useMediaPlace();
  const control = useRef<HTMLDivElement>(null);
  const [isShown, setIsShown] = useState(false);
  const [isHovered, setIsHovered] = useState(false);
  const [placement, setPlacement] = useState<'top' | 'bottom'>('top');
  const timer = useTimer();
  const pointer = useRef<{ x?: number; direction?: 'left' | 'right' }>({});
  const opensByClick = opening === 'click';
  const isPhone = DeviceDetection.IsIOS() || DeviceDetection.isAndroid();

  const hide = () => {
    timer.stop();
    setIsShown(false);
  };
  const hideLater = (delay = LEAVING_DELAY) =>
    timer.start(delay, () => {
      setIsShown(false);
      onMouseLeave?.();
    });
  const show = () => {
    timer.stop();
    setIsShown(true);
  };
  /** After a change by hand, for fingers leave nothing behind that could end the bar. */
  const hideOnPhone = () => {
    if (isPhone && !opensByClick) timer.start(PHONE_DELAY, () => setIsShown(false));
  };
  const leave = () => {
    if (opensByClick) setIsHovered(false);
    else hideLater();
  };

  const place = useEffectEvent(() => {
    const top = control.current?.getBoundingClientRect().top ?? 0;
    setPlacement(top < ROOM_ABOVE ? 'bottom' : 'top');
  });
  const leaveOnEscape = useEffectEvent((event: KeyboardEvent) => {
    if (event.key === 'Escape') leave();
  });
  const leaveByClick = useEffectEvent((event: MouseEvent) => {
    if ((isPhone || opensByClick) && !control.current?.contains(event.target as Node)) hide();
  });
  useEffect(() => {
    if (!isShown) return undefined;
    place();
    // The page may scroll below the open bar.
    const placing = setInterval(() => place(), 1000);
    const listeners = new AbortController();
    page.addEventListener('keydown', leaveOnEscape, listeners);
    page.addEventListener('click', leaveByClick, listeners);
    return () => {
      clearInterval(placing);
      listeners.abort();
    };
  }, [isShown, page]);

  const enter = () => {
    show();
    onMouseEnter?.();
  };
  const leaveSideways = (unless: 'left' | 'right') => {
    if (pointer.current.direction !== unless) hideLater();
  };

  return {
    control,
    isShown,
    isHovered,
    placement,
    show,
    hide,
    hideOnPhone,
    toggle: () => setIsShown(!isShown),
    markHovered: () => setIsHovered(true),
    /** For Tab out of the slider, where the bar would stay open behind the focus. */
    hideWhenPassed: () => {
      if (isPhone || opensByClick) hide();
    },
    enterButton: opensByClick ? undefined : enter,
    controlHandlers: {
      onPointerMove: ({ pageX }: PointerEvent) => {
        const { x, direction } = pointer.current;
        const moved = x === undefined || x === pageX ? direction : pageX < x ? 'left' : 'right';
        pointer.current = { x: pageX, direction: moved };
      },
      onMouseLeave: () => (opening === 'sideways' ? leaveSideways('right') : leave()),
      onBlur: () => {
        if (!isShown) return;
        // The focus has its new place only after this event.
        setTimeout(() => {
          if (!control.current?.contains(page.activeElement)) leave();
        });
      },
    },
    barHandlers: {
      onMouseEnter: () => {
        if (opensByClick) setIsHovered(true);
        else if (isOpenedByBar) enter();
      },
      onMouseLeave: () => {
        if (opening === 'sideways') leaveSideways('left');
      },
    },
  };
}
