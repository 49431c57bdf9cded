import type { BarMarker, SeekBarView } from './ProgressBarController.tsx';

type Stretch = Pick<SeekBarView, 'startTime' | 'duration'>;

/** Above this width of the picture, sections are wide enough to be told apart. */
const WIDE = 350;

export function isWideBar({
  fullScreenMode,
  videoElementWrapper,
}: Pick<SeekBarView, 'fullScreenMode' | 'videoElementWrapper'>): boolean {
  return fullScreenMode || (videoElementWrapper?.clientWidth ?? 0) > WIDE;
}

/** Seconds from the start of the bar; nothing for a mark outside of its clip, or past the film's end. */
export function placeMarker({ time }: BarMarker, { startTime, duration }: Stretch): number | undefined {
  if (startTime === undefined) return time <= duration ? time : undefined;
  const place = time - startTime;
  return place > 0 && place < duration ? place : undefined;
}

export interface SectionPiece<Marker extends BarMarker> {
  section: Marker;
  /** In the whole list, by which the piece is found. */
  index: number;
  start: number;
  end: number;
}

/** The sections with a length; only the last one may leave its end to the film. None begins within another. */
export function cutPieces<Marker extends BarMarker>(
  sections: readonly Marker[],
  { startTime = 0, duration }: Stretch,
): SectionPiece<Marker>[] {
  let free = 0;
  return sections.flatMap((section, index) => {
    const isLast = index === sections.length - 1;
    const ownEnd = section.endTime === undefined ? undefined : section.endTime - startTime;
    const end = ownEnd ?? (isLast ? duration : undefined);
    if (section.type !== 'section' || end === undefined) return [];
    const piece = {
      section,
      index,
      start: Math.max(section.time - startTime, free),
      end: Math.min(end, duration),
    };
    if (piece.end <= piece.start) return [];
    free = piece.end;
    return [piece];
  });
}

/** A share of the bar, as styles write it. */
export function toShare(seconds: number, duration: number): string {
  return `${((seconds / duration) * 100).toFixed(2)}%`;
}
