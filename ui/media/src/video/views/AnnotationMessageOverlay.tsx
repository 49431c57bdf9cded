import type { VideoViewProps } from '../core/videoViewProps.ts';

import css from './annotations.module.css';

type AnnotationMessageOverlayProps = Pick<
  VideoViewProps,
  'showOverlay' | 'overlayLeft' | 'overlayTop' | 'overlayWidth' | 'overlayHeight' | 'displayMessage'
>;

/** The note of the place on the picture that the pointer is over. */
export function AnnotationMessageOverlay(props: AnnotationMessageOverlayProps) {
  const { showOverlay, overlayLeft, overlayTop, overlayWidth, overlayHeight, displayMessage } = props;
  if (!showOverlay) return null;
  const isFree = !overlayHeight || overlayHeight === 'auto';
  return (
    <div
      id="overlayDiv"
      className={`${css.note} annotation-message-overlay`}
      style={{
        left: `${overlayLeft}%`,
        top: `${overlayTop}%`,
        width: `${overlayWidth}%`,
        // Small pictures need more of it for the same words.
        minHeight: isFree ? undefined : `${overlayHeight}%`,
      }}
    >
      {displayMessage}
    </div>
  );
}
