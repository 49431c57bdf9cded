import { GripVertical } from 'lucide-react';
import { type PointerEvent, useRef, useState } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import { findPointedPart } from '../../controls/timeline/pointedPart.ts';
import { formatClipTime } from './clipTimeText.ts';
import { findDivisions } from './divisions.ts';

import css from './AudioClipper.module.css';

type Bound = 'start' | 'end';

interface ClipperBarProps {
  /** Seconds; not a number until the audio is there. */
  length: number;
  start: number;
  end: number;
  editable: boolean;
  divisions?: number;
  onChange: (clip: { start: number; end: number }) => void;
}

/** The whole audio as a line, with a grabber at each end of the clip. */
export function ClipperBar({ length, start, end, editable, divisions, onChange }: ClipperBarProps) {
  const bar = useRef<HTMLDivElement>(null);
  const [drag, setDrag] = useState<{ bound: Bound; time: number }>();
  const shown = { start, end, ...(drag && { [drag.bound]: drag.time }) };
  const toPercent = (time: number) => `${length > 0 ? (time / length) * 100 : 0}%`;

  const findTime = (event: PointerEvent, bound: Bound) => {
    const time = findPointedPart(bar.current!, event) * length;
    const kept = bound === 'start' ? Math.min(time, end) : Math.max(time, start);
    return Math.round(kept * 1000) / 1000;
  };
  const drawGrabber = (bound: Bound) => (
    <div
      className={joinClasses(css.grabber, 'grabber', bound)}
      style={{ insetInlineStart: toPercent(shown[bound]) }}
      onPointerDown={(event) => {
        // Moves and the release belong to the grabber, wherever the pointer goes.
        event.currentTarget.setPointerCapture(event.pointerId);
        setDrag({ bound, time: shown[bound] });
      }}
      onPointerMove={(event) => drag && setDrag({ bound, time: findTime(event, bound) })}
      onPointerUp={(event) => {
        if (drag) onChange({ start, end, [bound]: findTime(event, bound) });
        setDrag(undefined);
      }}
    >
      <GripVertical aria-hidden width={10} height={14} />
    </div>
  );

  return (
    <>
      <div className={css.scale} aria-hidden>
        {findDivisions(length, divisions).map((time, index) => (
          <span key={index} className={css.mark} style={{ insetInlineStart: toPercent(time) }}>
            {formatClipTime(time)}
          </span>
        ))}
      </div>
      <div ref={bar} className={joinClasses(css.playback, 'playback')}>
        <div
          className={joinClasses(css.seekable, 'seekable')}
          style={{
            insetInlineStart: toPercent(shown.start),
            insetInlineEnd: `calc(100% - ${toPercent(shown.end)})`,
          }}
        />
        <div className="clipper-progress" />
        {editable && length > 0 && (
          <>
            {drawGrabber('start')}
            {drawGrabber('end')}
          </>
        )}
      </div>
    </>
  );
}
