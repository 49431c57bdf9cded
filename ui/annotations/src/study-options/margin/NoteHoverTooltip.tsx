import { eventBus } from '@velmora/framework/bus';
import { holdBetween } from '@velmora/framework/gestures';
import { type CSSProperties, useEffect, useEffectEvent, useState } from 'react';

import { AnnotationUtil, type HandleHover } from '../../library/index.ts';
import type { Point, PointOrigin } from '../selector/contentSelectorProps.ts';
import { type TextId, useText } from '../texts/index.ts';
import type { ThemeProps } from '../theme/themeProps.table.ts';
import { toThemeStyle } from '../theme/themeStyle.ts';

import styles from './margin.module.css';

const { actions } = AnnotationUtil;

/** In pixels. */
const GREATEST_WIDTH = 130;

interface NoteHoverTooltipProps {
  themeProps: ThemeProps;
  formatInteractionPoint: (point: Point, origin: PointOrigin) => Point;
}

/** Says what the icon beside the text opens while the pointer rests on it. */
export function NoteHoverTooltip({ themeProps, formatInteractionPoint }: NoteHoverTooltipProps) {
  const say = useText();
  const [hover, setHover] = useState<HandleHover>();
  const take = useEffectEvent((event: HandleHover) =>
    setHover({ ...event, interactionPoint: formatInteractionPoint(event.interactionPoint, 'window') }),
  );
  useEffect(() => {
    const removers = [
      eventBus.on(actions.TooltipHover, (event) => take(event)),
      eventBus.on(actions.MirratFrameEvent, ({ type, data }) => {
        if (type === actions.TooltipHover) take(data);
      }),
      // What the icon opens takes its place.
      eventBus.on(actions.PageClickIframe, () => setHover(undefined)),
    ];
    return () => {
      for (const remove of removers) remove();
    };
  }, []);

  if (hover?.type !== 'mouseover') return null;
  return (
    <div
      id="mouse-over-popover"
      role="tooltip"
      className={styles.noteTooltip}
      style={{ ...toThemeStyle(themeProps), ...placeBelow(hover.interactionPoint) }}
    >
      {say(nameTarget(hover))}
    </div>
  );
}

/** Beside an edge of the window the text gives way, and its arrow stays at the icon. */
function placeBelow({ top, left }: Point): CSSProperties {
  const middle = left + 9;
  const half = GREATEST_WIDTH / 2;
  const held = holdBetween(middle, half, window.innerWidth - half);
  const place = { top: top + 21, left: held, '--arrow-shift': `${middle - held}px` };
  return held === middle ? place : { ...place, width: GREATEST_WIDTH };
}

function nameTarget({ isMultiView, isFlashcard, isSharedNote }: HandleHover): TextId {
  if (isMultiView) return isFlashcard ? 'viewFlashcards' : 'viewNotes';
  if (isFlashcard) return 'openFlashcard';
  return isSharedNote ? 'instructorNote' : 'openNote';
}
