import { Utilities } from '@velmora/framework/utilities';
import { Info, X } from 'lucide-react';

import { IconButton } from '../controls/buttons/IconButton.tsx';
import { joinClasses } from '../controls/place/themes.ts';
import { MediaConstants } from '../core/constants/mediaConstants.table.ts';
import { useMediaText } from '../core/MediaTexts.tsx';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';

import css from './NotationsBox.module.css';

/** Shares of the picture that notes may cover. */
const LEAST_ROOM = 0.55;
const ROOM = 0.75;

/** Short notes that belong to the present moment of a film, in the corner of its picture. */
export function NotationsBox({ view }: { view: VideoViewProps }) {
  const { notations, showControlPanel, controlOverlay, isClosedCaptionShown, onCloseNotations } = view;
  const text = useMediaText();
  const notes = Object.values(notations);
  if (notes.length === 0 || view.miniPlayer) return null;
  const share = showControlPanel ? LEAST_ROOM : ROOM;
  const height = view.videoElementWrapper?.clientHeight;
  return (
    <aside
      className={joinClasses(
        css.box,
        (showControlPanel || !controlOverlay) && css.raised,
        isClosedCaptionShown && css.overCaptions,
        'notations',
      )}
      style={{
        zIndex: MediaConstants.ZINDEX_STACK.notation,
        // In small players its button would lie above the picture.
        maxHeight: height ? `min(${height * share}px, 100% - var(--below) - 18px)` : undefined,
      }}
    >
      <ul className={css.list}>
        {notes.map(
          ({ notation, id }) =>
            notation.text && (
              <li key={id}>
                <Info aria-hidden size={18} />
                <div>{Utilities.textFromContent(notation.text)}</div>
              </li>
            ),
        )}
      </ul>
      <IconButton
        size={32}
        aria-label={text('Close')}
        className={`${css.close} notation-close`}
        onClick={onCloseNotations}
      >
        <X aria-hidden size={18} />
      </IconButton>
    </aside>
  );
}
