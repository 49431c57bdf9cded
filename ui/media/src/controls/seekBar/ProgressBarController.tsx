import { Utilities } from '@velmora/framework/utilities';
import { type KeyboardEvent, type ReactNode, useEffect, useEffectEvent, useState } from 'react';

import { MediaConstants } from '../../core/constants/mediaConstants.table.ts';
import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import { type Clip, holdInClip, toClipTime, toMediaTime } from '../timeline/clip.ts';
import { findPointedTime } from './barTimes.ts';
import { paintLoaded, paintPlayed } from './paintBar.ts';

/** Which row of `seekBarLooks` draws the bar. */
export type SeekBarSkin = 'skin0' | 'skin1' | 'classic';

/** A point or section of the film that the bar shows; times are the film's. */
export interface BarMarker {
  time: number;
  endTime?: number;
  title?: string;
  markerClass?: string;
  type?: string;
  sectionIndex?: number;
}

export interface ProgressBarControllerProps<Marker extends BarMarker> extends Clip {
  /** Tells when the time, or what is loaded, has changed. */
  media: HTMLMediaElement | null;
  /** Length of what the bar stands for: the film, or the clip of it that is played. */
  duration: number;
  /** The film's own time. */
  getCurrentTime: () => number;
  seek: (time: number) => void;
  markers?: readonly Marker[];
  sections?: readonly Marker[] | false;
  /** Takes input; a bar that doesn't is a picture of the progress, and does nothing by itself. */
  interactive?: boolean;
  onMarkerClick?: (marker: Marker) => void;
  onAnalyticsDispatchCall?: (action: string, fields: { event_value: number }) => void;
  /** What lies on the way of a leap may take over. */
  timestampHandler?: { executeTimestampListenerBetweenRange: (from: number, to: number) => boolean };
  miniPlayer?: boolean;
  /** Pictures by "thumb_" and the film's whole second. */
  thumbnailList?: Record<string, string> | false;
  invokeEventCallback?: (event: 'seek') => void;
  /** The film's time under the pointer. */
  onPointedTimeChange?: (time: number | false) => void;
  highlightSectionMarker?: number | null;
  displayVideoControls?: () => void;
  /** Whether the played part of each section is painted. */
  sectioned?: boolean;
  onClickingInProgressbar?: () => void;
  disableSeeking?: boolean;
  /** The picture's place, whose width decides about sections. */
  parentElement?: HTMLElement | null;
  skin?: SeekBarSkin;
  fullScreenMode?: boolean;
  children: (view: SeekBarView<Marker>) => ReactNode;
}

/** What a bar draws. Its own times count from the clip's start, those of markers and sections are the film's. */
export interface SeekBarView<Marker extends BarMarker = BarMarker> {
  pointedTime: number | false;
  pointedTimeInState: number | false;
  /** The picture of the pointed moment: a black one until it is there, none where there are no pictures. */
  thumbnail?: string;
  currentTime: number;
  duration: number;
  startTime?: number;
  endTime?: number;
  interactive: boolean;
  miniPlayer: boolean;
  skin?: SeekBarSkin;
  fullScreenMode: boolean;
  disableSeeking: boolean;
  markers: readonly Marker[];
  sections: readonly Marker[] | false;
  highlightSectionMarker: number | null;
  onMarkerClick: (marker: Marker) => void;
  /** Names the marker under the pointer. */
  markerLabel: string;
  mouseHolded: boolean;
  isMobile: boolean;
  videoElementWrapper: HTMLElement | null;
  getProgressRef: (bar: HTMLElement | null) => void;
  getCurrentDurationElementRef: (fill: HTMLElement | null) => void;
  getThumbRef: (thumb: HTMLElement | null) => void;
  /** Belongs on the element with the role of a slider. */
  handleKeyDown: (event: KeyboardEvent) => void;
  handleMarkerMouseEnter: (marker: BarMarker) => void;
  handleMouseLeave: () => void;
  handleTimeLineFromKeyFocus: () => void;
  handleTimeLineFromBlur: () => void;
}

const BLACK =
  "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' width='160' height='90'%3E%3Crect width='160' height='90'/%3E%3C/svg%3E";
const STEP = MediaConstants.ARROWKEY_SKIP_DURATION;
/** Between two looks for a picture that is still to come. */
const PICTURE_DELAY = 150;

/** The logic of a seek bar, whose child draws it. The fill moves without anything being drawn anew. */
export function ProgressBarController<Marker extends BarMarker>(props: ProgressBarControllerProps<Marker>) {
  const {
    media,
    duration,
    interactive = false,
    disableSeeking = false,
    markers = [],
    sections = false,
  } = props;
  const [bar, setBar] = useState<HTMLElement | null>(null);
  const [fill, setFill] = useState<HTMLElement | null>(null);
  /** From the clip's start on; false while the pointer is elsewhere. */
  const [pointed, setPointed] = useState<number | false>(false);
  const [isHeld, setIsHeld] = useState(false);
  const [markerLabel, setMarkerLabel] = useState('');

  const readTime = () => Math.min(toClipTime(props.getCurrentTime(), props), duration || Infinity);
  const showProgressBar = useEffectEvent((time = isHeld && pointed !== false ? pointed : readTime()) => {
    const isSectioned = props.sectioned && (props.parentElement?.clientWidth ?? 0) >= 350;
    paintPlayed({ bar, fill }, { time, duration, clip: props, sections: isSectioned && sections });
  });
  const showSectionBufferedStatus = useEffectEvent(() => {
    if (bar && media) paintLoaded(bar, { buffered: media.buffered, duration, clip: props, sections });
  });

  // Also after each drawing: sections and lengths come late.
  useEffect(() => {
    showProgressBar();
    showSectionBufferedStatus();
  });
  useEffect(() => {
    if (!media) return undefined;
    const listeners = new AbortController();
    for (const type of ['timeupdate', 'seeking', 'seeked']) {
      media.addEventListener(type, () => showProgressBar(), listeners);
    }
    for (const type of ['progress', 'loadedmetadata', 'seeked']) {
      media.addEventListener(type, () => showSectionBufferedStatus(), listeners);
    }
    return () => listeners.abort();
  }, [media]);

  /** Leaves the leap to what lies on its way, such as a question. */
  const leap = (target: number, direction?: 'Forward' | 'Backward') => {
    const now = props.getCurrentTime();
    if (props.timestampHandler?.executeTimestampListenerBetweenRange(now, target)) return;
    const way = direction ?? (target > now ? 'Forward' : 'Backward');
    props.onAnalyticsDispatchCall?.(`Scrub ${way} in Video from Content`, { event_value: target });
    props.seek(target);
    props.invokeEventCallback?.('seek');
  };

  const point = (time: number | false) => {
    setPointed(time);
    props.onPointedTimeChange?.(time !== false && toMediaTime(time, props));
  };
  const follow = useEffectEvent((event: PointerEvent) => {
    if (!bar || !event.isPrimary) return;
    const time = findPointedTime(event.clientX, bar.getBoundingClientRect(), duration);
    if (event.type === 'pointerleave' || event.type === 'pointercancel' || time === undefined) {
      if (event.type === 'pointercancel') setIsHeld(false);
      if (event.type === 'pointercancel' || !isHeld) point(false);
      return;
    }
    const isOnMarker = (event.target as Element).closest('.markers > span') !== null;
    if (event.type === 'pointerdown' && event.button === 0 && !isOnMarker) {
      // The release is heard wherever it happens.
      bar.setPointerCapture(event.pointerId);
      setIsHeld(true);
      props.onClickingInProgressbar?.();
    }
    if (event.type === 'pointerup' && isHeld) {
      setIsHeld(false);
      leap(toMediaTime(time, props));
    }
    props.displayVideoControls?.();
    point(event.type === 'pointerup' && event.pointerType === 'touch' ? false : time);
  });
  useEffect(() => {
    if (!bar || !interactive || disableSeeking) return undefined;
    const listeners = new AbortController();
    for (const type of [
      'pointerdown',
      'pointermove',
      'pointerup',
      'pointerleave',
      'pointercancel',
    ] as const) {
      bar.addEventListener(type, (event) => follow(event), listeners);
    }
    return () => listeners.abort();
  }, [bar, interactive, disableSeeking]);

  const handleKeyDown = (event: KeyboardEvent) => {
    const { key } = event;
    if (disableSeeking || (key !== 'ArrowLeft' && key !== 'ArrowRight')) return;
    // They would turn the pages beside a film.
    event.preventDefault();
    const isForward = key === 'ArrowRight';
    const target = props.getCurrentTime() + (isForward ? STEP : -STEP);
    const end = duration ? toMediaTime(duration, props) : Infinity;
    leap(holdInClip(target, end, props), isForward ? 'Forward' : 'Backward');
  };

  const second = pointed !== false && Math.floor(toMediaTime(pointed, props));
  const thumbnail = usePicture(props.thumbnailList, second);
  return props.children({
    pointedTime: pointed,
    pointedTimeInState: pointed,
    thumbnail,
    currentTime: readTime(),
    duration,
    startTime: props.startTime === false ? undefined : props.startTime,
    endTime: props.endTime || undefined,
    interactive,
    miniPlayer: props.miniPlayer ?? false,
    skin: props.skin,
    fullScreenMode: props.fullScreenMode ?? false,
    disableSeeking,
    markers,
    sections,
    highlightSectionMarker: props.highlightSectionMarker ?? null,
    onMarkerClick: (marker) => props.onMarkerClick?.(marker),
    markerLabel,
    mouseHolded: isHeld,
    isMobile: DeviceDetection.isMobile(),
    videoElementWrapper: props.parentElement ?? null,
    getProgressRef: setBar,
    getCurrentDurationElementRef: setFill,
    getThumbRef: () => undefined,
    handleKeyDown,
    handleMarkerMouseEnter: (marker) => setMarkerLabel(Utilities.stripHtml(marker.title)),
    handleMouseLeave: () => setMarkerLabel(''),
    handleTimeLineFromKeyFocus: () => props.displayVideoControls?.(),
    handleTimeLineFromBlur: () => point(false),
  });
}

/** The picture of a second, which may come while the pointer waits for it: the list grows by itself. */
function usePicture(list: ProgressBarControllerProps<BarMarker>['thumbnailList'], second: number | false) {
  const [, setLast] = useState<string>();
  const picture = list ? list[`thumb_${second}`] : undefined;
  const isAwaited = Boolean(list) && second !== false && !picture;
  useEffect(() => {
    if (!isAwaited || !list) return undefined;
    const timer = setInterval(() => setLast(list[`thumb_${second}`]), PICTURE_DELAY);
    return () => clearInterval(timer);
  }, [isAwaited, list, second]);
  return list ? (picture ?? BLACK) : undefined;
}
