import { useState } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import { pressable } from '../../controls/press.ts';
import { VideoTooltip } from '../../controls/tooltips/VideoTooltip.tsx';
import type { InteractiveMarkup } from '../../core/markup/interactiveMarkup.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { changeTime, findLimits, joinTime, type TimeParts, writePauseTime } from './pauseTimes.ts';

import css from './PauseTimeForm.module.css';

export interface PauseTimeFormProps {
  chapteringMarkup: InteractiveMarkup;
  /** Takes a time as the markup writes it. */
  pauseTimeHandler: (time: string) => void;
  fullScreenMode: boolean;
  getDuration: () => number;
  videoLoaded?: boolean;
  playing?: boolean;
}

const START: TimeParts = { hours: 0, minutes: 0, seconds: 0 };

const FIELDS = [
  { part: 'hours', id: 'pauseTimeH', label: 'PauseTimeLabelHours' },
  { part: 'minutes', id: 'pauseTimeM', label: 'PauseTimeLabelMinutes' },
  { part: 'seconds', id: 'pauseTimeS', label: 'PauseTimeLabelSeconds' },
] as const;

/** Lets the viewer mark one more pause, before the film is played. */
export function PauseTimeForm(props: PauseTimeFormProps) {
  const { chapteringMarkup, pauseTimeHandler, fullScreenMode, getDuration, videoLoaded, playing } = props;
  const text = useMediaText();
  const [isOpen, setIsOpen] = useState(false);
  const [isDone, setIsDone] = useState(false);
  const [time, setTime] = useState(START);
  const [isLeft, setIsLeft] = useState(false);
  if (playing && !isDone) setIsDone(true);
  if (isDone || !chapteringMarkup.navigation.clipnav) return null;

  const duration = getDuration();
  const limits = findLimits(duration, time);
  const submit = () => {
    const total = joinTime(time);
    if (total === 0) return;
    if (total < duration) {
      pauseTimeHandler(writePauseTime(time));
      setIsDone(true);
    } else setTime(START);
  };
  const cancel = () => {
    setIsOpen(false);
    setTime(START);
    setIsLeft(true);
  };

  if (!isOpen) {
    return (
      <VideoTooltip value={text('TBP')}>
        <button
          type="button"
          // The focus was in the form.
          // oxlint-disable-next-line jsx-a11y/no-autofocus
          autoFocus={isLeft}
          aria-label={`TPB: ${text('TBP')}`}
          className={css.opener}
          disabled={!videoLoaded}
          {...pressable(() => duration > 0 && setIsOpen(true))}
        >
          TPB
        </button>
      </VideoTooltip>
    );
  }
  return (
    <form
      aria-label={text('PauseTimeTitle')}
      className={joinClasses(css.form, fullScreenMode && css.full)}
      // A press in the form is none on the film.
      {...pressable(() => undefined)}
      onSubmit={(event) => {
        event.preventDefault();
        submit();
      }}
    >
      <p>{text('PauseTimeTitle')}</p>
      {FIELDS.map(({ part, id, label }, index) => (
        <label key={id} htmlFor={id}>
          <span>{text(label)}</span>
          <input
            id={id}
            type="number"
            inputMode="numeric"
            min={0}
            max={limits[part]}
            // Opened on purpose.
            // oxlint-disable-next-line jsx-a11y/no-autofocus
            autoFocus={index === 0}
            // As a text: of equal numbers, "05" would stay.
            value={String(time[part])}
            // Signs and letters that numbers may have would empty the field.
            onBeforeInput={(event) => {
              if (/\D/.test(event.data)) event.preventDefault();
            }}
            onChange={({ target }) => {
              const value = Math.max(Number.parseInt(target.value, 10) || 0, 0);
              setTime(changeTime(duration, time, { [part]: value }));
            }}
          />
        </label>
      ))}
      <div className={css.actions}>
        <button type="submit" className="primary">
          {text('PauseTimeButtonSubmit')}
        </button>
        <button type="button" {...pressable(cancel)}>
          {text('PauseTimeButtonCancel')}
        </button>
      </div>
    </form>
  );
}
