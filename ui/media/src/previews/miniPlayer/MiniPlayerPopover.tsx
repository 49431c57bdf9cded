import { Floating } from '@velmora/framework/floating';
import { type CSSProperties, type ReactNode, useMemo, useState } from 'react';

import { MediaPlaceProvider, useMediaPlace } from '../../controls/place/mediaPlace.ts';
import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import { useDrag } from './useDrag.ts';

import css from './miniPlayer.module.css';

interface MiniPlayerPopoverProps {
  open?: boolean;
  /** Pixels that stay free below it. */
  bottomOffset?: number | false;
  fixedHeight?: boolean;
  style?: CSSProperties;
  children: ReactNode;
}

const WIDTH = 350;
const HEIGHT = 250;
const ON_PHONES = { width: 280, height: 274 };

/**
 * The small window of a film, in the lower corner until it is moved. Its content comes with the first opening and then
 * stays, also while it is closed.
 */
export function MiniPlayerPopover(props: MiniPlayerPopoverProps) {
  const { open = false, bottomOffset, fixedHeight = false, style, children } = props;
  const { isShown } = useMediaPlace();
  const place = useMemo(() => ({ page: document, isShown }), [isShown]);
  const [wasOpen, setWasOpen] = useState(open);
  if (open && !wasOpen) setWasOpen(true);
  const drag = useDrag(open);
  const size = DeviceDetection.isMobile()
    ? ON_PHONES
    : { width: WIDTH, height: fixedHeight ? HEIGHT : undefined };
  return (
    <Floating isOpen={open && isShown} isLow width={`${size.width}px`} least={size.height}>
      <div
        {...drag}
        role="presentation"
        className={`${css.box} mini-popover`}
        style={{ ...size, marginBlockEnd: bottomOffset || undefined, ...style }}
      >
        <MediaPlaceProvider value={place}>{wasOpen && children}</MediaPlaceProvider>
      </div>
    </Floating>
  );
}
