import { joinClasses } from '../../controls/place/themes.ts';
import type { ImageRecord } from '../imageRecord.ts';
import type { Direction } from './thumbnailStrip.ts';

import css from './viewer.module.css';

/** The picture that was shown until now, on its way out. */
export function SlidingPicture({ record, direction }: { record: ImageRecord; direction: Direction }) {
  return (
    <div className={joinClasses(css.leaving, css[`to-${direction}`], 'slider-image')}>
      <img src={record.src} alt="" aria-hidden />
    </div>
  );
}
