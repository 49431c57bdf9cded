import { useState } from 'react';

import { joinClasses } from '../controls/place/themes.ts';
import { plainText } from '../images/contentTexts.ts';
import { PagePicture } from '../images/PictureFailure.tsx';
import { UCAFadeTransition } from './UCAFadeTransition.tsx';
import type { Sequence } from './useSequence.ts';

import css from './sequences.module.css';

/** The slide that shows, fading into the next one. */
export function SequenceSlide({ sequence, isLarge }: { sequence: Sequence; isLarge?: boolean }) {
  const { data, imageIndex, transitionTimeout, transitionSpeed } = sequence;
  // All have the room of the first one, so that nothing below them jumps.
  const [ratio, setRatio] = useState(16 / 9);
  return (
    <div className={isLarge ? css.large : css.slide} style={isLarge ? undefined : { aspectRatio: ratio }}>
      <UCAFadeTransition
        imageIndex={imageIndex}
        transitionTimeout={transitionTimeout}
        transitionSpeed={transitionSpeed}
        draw={(index) => {
          const { src, alt = '', title } = data.gallery[index] ?? {};
          return (
            <PagePicture
              src={src}
              alt={alt}
              title={plainText(title)}
              className={joinClasses(css.picture, 'uca-img-v2')}
              onLoad={({ currentTarget: { naturalWidth, naturalHeight, style } }) => {
                const own = naturalWidth / naturalHeight || 1;
                style.setProperty('--ratio', String(own));
                if (index === 0) setRatio(own);
              }}
            />
          );
        }}
      />
    </div>
  );
}
