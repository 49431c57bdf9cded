import type { ReportAction } from '../analytics.ts';

/** What became of a seek: the medium may not be able to take a position yet. */
export interface SeekReport {
  isMediaElementUpdated: boolean;
  currentTimeToBeUpdated?: number;
}

/** What a time bar moves, and who wants to know. */
export interface SeekTarget {
  media: HTMLMediaElement;
  /** Ways to seek, the first one preferred; without them the medium is moved directly. */
  updateCurrentTimeInMediaElementFromProgressBar?: (
    time: number,
    onDone: (isFailure: boolean, report: SeekReport) => void,
  ) => void;
  updateCurrentTimeInMediaElement?: (time: number) => void;
  /** Told the target of each seek, in the medium's time. */
  updatedCurrentTime?: (time: number) => void;
  onAnalyticsDispatchCall: ReportAction;
}

/** Seeks on behalf of a listener; `show` is told the time that the medium has taken. */
export function seekMedium(to: SeekTarget, target: number, show: (time: number) => void): void {
  const { media, updateCurrentTimeInMediaElementFromProgressBar, updateCurrentTimeInMediaElement } = to;
  const seekFrom = media.currentTime;
  if (updateCurrentTimeInMediaElementFromProgressBar) {
    updateCurrentTimeInMediaElementFromProgressBar(target, (_isFailure, report) => {
      if (report.isMediaElementUpdated && report.currentTimeToBeUpdated !== undefined) {
        show(report.currentTimeToBeUpdated);
      }
    });
  } else if (updateCurrentTimeInMediaElement) updateCurrentTimeInMediaElement(target);
  else media.currentTime = target;

  to.updatedCurrentTime?.(target);
  to.onAnalyticsDispatchCall('Seek Audio', {
    event_value: media.currentTime,
    seekFrom,
    seekDistance: target - seekFrom,
    seek: target,
  });
}
