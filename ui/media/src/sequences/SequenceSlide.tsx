import { useState } from 'react';

import { joinClasses } from '../controls/place/themes.ts';
import { PagePicture } from '../images/PictureFailure.tsx';
import { UCAFadeTransition } from './UCAFadeTransition.tsx';
import type { Sequence } from './useSequence.ts';

import css from './sequences.module.css';

/** The slide that shows, fading into the next one. */
export function SequenceSlide({ sequence, isLarge }: { sequence: Sequence; isLarge?: boolean }) {
  const { data, imageIndex, transitionTimeout } = sequence;
  // All have the room of the first one, so that nothing below them jumps.
  const [ratio, setRatio] = useState(16 / 9);
  return (
    <div className={isLarge ? css.large : css.slide} style={isLarge ? undefined : { aspectRatio: ratio }}>
      <UCAFadeTransition
        imageIndex={imageIndex}
        transitionTimeout={transitionTimeout}
        draw={(index) => {
          const { src, alt = '', title } = data.gallery[index] ?? {};
          return (
            <PagePicture
              src={src}
              alt={alt}
              title={title}
              className={joinClasses(css.picture, 'uca-img-v2')}
              onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) =>
                index === 0 && setRatio(naturalWidth / naturalHeight || 1)
              }
            />
          );
        }}
      />
    </div>
  );
}
