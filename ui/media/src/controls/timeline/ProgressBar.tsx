import Slider from '@mui/material/Slider';
import { Utilities } from '@velmora/framework/utilities';
import {
  Fragment,
  type KeyboardEvent,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react';

import { useMediaBuild } from '../../core/build.ts';
import { styleSlider } from '../place/sliderSizes.ts';
import { joinClasses } from '../place/themes.ts';
import { type Clip, getClipLength, toClipTime, toMediaTime } from './clip.ts';
import { aroundTheSlider, type ProgressLook, type ProgressPart } from './progressLook.ts';
import { seekMedium, type SeekTarget } from './seekMedium.ts';
import { VerticalSlider } from './VerticalSlider.tsx';

import slider from '../place/slider.module.css';
import css from './ProgressBar.module.css';

export interface ProgressBarProps extends Clip, SeekTarget {
  look?: ProgressLook;
  /** Length of the medium in milliseconds, as its player knows it. */
  duration?: number;
  className?: string;
  showSmallIcons?: boolean;
  tabIndex?: number;
  orientation?: 'horizontal' | 'vertical';
  /** "video": the vertical bar tells of a progress, and calls itself no slider. */
  component?: string;
  beta?: boolean;
  /** A ring around the thumb of the playlist player. */
  customProgressBar?: boolean;
  tolskRendering?: boolean;
  /** Shown until the medium tells a time. */
  initalCurrentTime?: number;
  /** A seek that waits in the player, whose target is shown meanwhile. */
  pendingCurrentTimeUpdate?: boolean;
  currentTimeToBeUpdated?: number;
  pendingCurrentTimePercentageUpdate?: boolean;
  /** Told the target of each seek, in the clip's time. */
  onSeekEvent?: (time: number) => void;
  /** Called at each seek: a list of speeds lies over the bar. */
  hidePlaybackRates?: () => void;
  /** Told of keys on the slider while the player has no sections. */
  handleSetFocus?: (event: KeyboardEvent) => void;
  chapteringMarkupSectionAvailable?: boolean;
  isMobile?: boolean;
  isPortrait?: boolean;
}

/** Shows where a clip stands and seeks in it. All times that it shows are the clip's own. */
export function ProgressBar(props: ProgressBarProps) {
  const { media, className, orientation = 'horizontal', showSmallIcons, tolskRendering, isMobile } = props;
  const { look = aroundTheSlider, pendingCurrentTimeUpdate, currentTimeToBeUpdated } = props;
  const { spokenAudioControls } = useMediaBuild();
  const isMoving = useRef(false);
  const drag = useRef<{ from?: number; mediaTime?: number }>({});
  const isVertical = orientation !== 'horizontal';

  const readLength = () =>
    getClipLength(
      props.duration ? Utilities.formatMillisecondsToSeconds(props.duration) : media.duration,
      props,
    );
  const readPosition = () => toClipTime(media.currentTime, props);

  const [seconds, setSeconds] = useState(() => Math.floor(props.initalCurrentTime || readPosition()));
  const [totalText, setTotalText] = useState(() => Utilities.formatTime(readLength() || 0));

  const showMediaTime = (time: number) => setSeconds(Math.floor(toClipTime(time, props)));

  const follow = useEffectEvent(() => {
    if (isMoving.current || props.pendingCurrentTimePercentageUpdate) return;
    const length = readLength();
    const position = readPosition();
    if (Number.isNaN(length) || Number.isNaN(position)) return;
    setTotalText(Utilities.formatTime(length));
    setSeconds(position >= length ? 0 : Math.floor(position));
  });
  useEffect(() => {
    const listeners = new AbortController();
    const { signal } = listeners;
    media.addEventListener('timeupdate', () => follow(), { signal });
    media.addEventListener('ended', () => setSeconds(0), { signal });
    media.addEventListener('loadedmetadata', () => follow(), { signal });
    return () => listeners.abort();
  }, [media]);

  const length = Math.floor(readLength());
  const isLengthKnown = Number.isFinite(length);
  const position = readPosition();

  const move = (value: number) => {
    // The first report of a press moves nothing: it may be a click, which seeks when it ends.
    if (isMoving.current) setSeconds(value);
    isMoving.current = true;
  };
  const commit = (value: number) => {
    // Of a medium without a length the slider gives per cents, to which the player adds the clip's start.
    const target = isLengthKnown ? toMediaTime(value, props) : value;
    drag.current.mediaTime = media.currentTime;
    seekMedium(props, target, showMediaTime);
    isMoving.current = false;
    setSeconds(value);
    props.onSeekEvent?.(value);
    props.hidePlaybackRates?.();
  };

  const startDrag = () => {
    drag.current.from = readPosition();
  };
  const stopDrag = () => {
    const end = readPosition();
    const { from, mediaTime } = drag.current;
    const seekFrom = (from === end ? mediaTime : from) || end;
    props.onAnalyticsDispatchCall('Seek Discrete', {
      event_value: media.currentTime,
      seekFrom,
      seekDistance: end - seekFrom,
      seek: end,
    });
    drag.current.from = end;
  };

  // A seek that waits in the player shows its target, not the medium's time.
  const pending = pendingCurrentTimeUpdate && currentTimeToBeUpdated;
  const shown = pending ? Math.floor(toClipTime(pending, props)) : seconds;
  const currentText = Utilities.formatTime(shown);
  const total = isLengthKnown ? totalText : '00:00';
  const rest = isLengthKnown && length > 0 && !Number.isNaN(position) ? Math.max(length - position, 0) : 0;
  const range = {
    max: isLengthKnown ? length : 100,
    'aria-valuetext': `${currentText} of ${total}`,
    tabIndex: props.tabIndex ?? 0,
  };
  const value = !pending && (position === 0 || position === length) ? 0 : shown;

  const drawSlider = () => (
    <div className={joinClasses(css.sliderBox, 'player-progress-container')}>
      {isVertical ? (
        <VerticalSlider
          {...range}
          value={shown}
          role={props.component === 'video' ? 'progressbar' : undefined}
          aria-label="Progress Bar"
          onChange={(_event, time) => move(time)}
          onChangeCommitted={(_event, time) => commit(time)}
          onDragStart={startDrag}
          onDragEnd={stopDrag}
        />
      ) : (
        <Slider
          {...range}
          value={value}
          aria-label={(spokenAudioControls && look.spoken) || 'Progress Bar'}
          className={joinClasses(
            slider.slider,
            css.slider,
            look.slider,
            props.beta && css.beta,
            props.customProgressBar && css.ringed,
          )}
          style={{ ...styleSlider(look.sizes), ...look.shape?.(value, length) }}
          slotProps={{ thumb: { className: look.thumb } }}
          onChange={(_event, time) => move(time as number)}
          onChangeCommitted={(_event, time) => commit(time as number)}
          onKeyDown={props.chapteringMarkupSectionAvailable ? undefined : props.handleSetFocus}
        />
      )}
    </div>
  );

  const textClasses = joinClasses(
    css.time,
    showSmallIcons && 'smallTimeFont',
    tolskRendering && css.compact,
    isMobile && 'mobile',
  );
  const draw: Record<ProgressPart, () => ReactNode> = {
    slider: drawSlider,
    current: () => <span className={joinClasses(textClasses, look.current)}>{currentText}</span>,
    divider: () => <span className={joinClasses(textClasses, css.divider, look.divider)}>/</span>,
    total: () => (
      <span className={joinClasses(textClasses, look.total)}>
        {isVertical ? `-${Utilities.formatTime(rest)}` : total}
      </span>
    ),
  };
  const parts = (props.isPortrait && look.portraitParts) || look.parts;
  return (
    <div className={joinClasses(css.bar, isVertical && css.vertical, look.className, className)}>
      {parts.map((part) => (
        <Fragment key={part}>{draw[part]()}</Fragment>
      ))}
    </div>
  );
}
