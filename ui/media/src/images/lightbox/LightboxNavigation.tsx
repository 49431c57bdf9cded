import { ChevronLeft, ChevronRight } from 'lucide-react';
import type { MouseEvent } from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { joinClasses } from '../../controls/place/themes.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';

import css from './lightbox.module.css';

interface LightboxNavigationProps {
  onMovePrev: () => void;
  onMoveNext: () => void;
  imageIndex: number;
  imagesTotal: number;
}

/** The ways to the neighbours of a picture. At both ends only the keys lead on, round to the other end. */
export function LightboxNavigation(props: LightboxNavigationProps) {
  const { onMovePrev, onMoveNext, imageIndex, imagesTotal } = props;
  const text = useMediaText();
  const step =
    (move: () => void, isLastStep: boolean) =>
    ({ currentTarget }: MouseEvent<HTMLElement>) => {
      // After the last step the button is gone. One press too many does nothing on the dialog itself.
      if (isLastStep) currentTarget.closest<HTMLElement>('[role="dialog"]')?.focus();
      move();
    };
  return (
    <nav className="image-left-right-navs">
      {imageIndex > 0 && (
        <IconButton
          size={40}
          className={joinClasses(css.step, css.back, 'move-prev')}
          aria-label={text('Prev')}
          onClick={step(onMovePrev, imageIndex === 1)}
        >
          <ChevronLeft aria-hidden size={22} />
        </IconButton>
      )}
      {imageIndex < imagesTotal - 1 && (
        <IconButton
          size={40}
          className={joinClasses(css.step, css.on, 'move-next')}
          aria-label={text('Next')}
          onClick={step(onMoveNext, imageIndex === imagesTotal - 2)}
        >
          <ChevronRight aria-hidden size={22} />
        </IconButton>
      )}
    </nav>
  );
}
