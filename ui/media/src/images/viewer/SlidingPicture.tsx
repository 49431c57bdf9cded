import { joinClasses } from '../../controls/place/themes.ts';
import type { ImageRecord } from '../imageRecord.ts';
import type { Direction } from './thumbnailStrip.ts';
import type { Size } from './zoomView.ts';

import css from './viewer.module.css';

export interface LeavingPicture {
  from: ImageRecord;
  /** As it was shown. */
  size: Size;
  direction: Direction;
}

/** The picture that was shown until now, on its way out. */
export function SlidingPicture({ from, size, direction }: LeavingPicture) {
  return (
    <div className={joinClasses(css.leaving, css[`to-${direction}`], 'slider-image')}>
      <img src={from.src} alt="" aria-hidden style={{ ...size, background: from.ground }} />
    </div>
  );
}
