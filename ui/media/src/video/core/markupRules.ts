import { Utilities } from '@velmora/framework/utilities';

import type { SectionMarker, VideoMarker } from '../../controls/markup/sectionHandler.ts';
import type { AudioDescription } from '../../controls/settings/filmVersions.ts';
import { settleClip } from '../../controls/timeline/clip.ts';
import type {
  AudioDescriptionNavigation,
  InteractiveMarkup,
  MarkupNavigation,
} from '../../core/markup/interactiveMarkup.ts';
import type { AnnotateOverlay } from './videoRecords.ts';

/** The stretch of the film that is played. */
export interface PlayRange {
  startTime?: number;
  endTime?: number;
  duration?: number;
}

const toSeconds = Utilities.convert24ToSeconds;

/** The stretch that a host asks for. */
export function readRange(props: PlayRange): PlayRange {
  const { startTime, endTime } = settleClip(props);
  return { startTime: startTime === false ? undefined : startTime, endTime: endTime || undefined };
}

/** A film with audio description has times of its own, and with them a markup of its own. */
export function findMarkup(
  markup: InteractiveMarkup | null | undefined,
  description: AudioDescription | null,
): InteractiveMarkup | null {
  const variant = markup?.navigation?.audioDescription;
  if (!markup || !variant || !description || description.default) return markup ?? null;
  return { navigation: variant as MarkupNavigation };
}

/** A clip of the markup by its id. One that only the plain film has is none of the described film. */
export function findClip(
  clipID: boolean | string | number | undefined,
  markup: InteractiveMarkup | null | undefined,
  description: AudioDescription | null,
): Required<PlayRange> | null {
  if (!clipID || Number.isNaN(clipID)) return null;
  const { navigation } = markup ?? {};
  const isDescribed = description && !description.default;
  const source: AudioDescriptionNavigation | undefined = isDescribed
    ? navigation?.audioDescription
    : navigation;
  const clip = source?.clips?.find(({ id }) => id === String(clipID));
  if (!clip) return null;
  const startTime = toSeconds(clip.in);
  const endTime = toSeconds(clip.out);
  return endTime > startTime ? { startTime, endTime, duration: endTime - startTime } : null;
}

/** The sections that a clip shows some of, cut to it; none gives false. */
export function cutSections(
  sections: SectionMarker[] | false,
  { startTime = 0, endTime = Infinity }: PlayRange,
): SectionMarker[] | false {
  const inside = (sections || []).filter(
    (section) => section.time < endTime && (section.endTime ?? Infinity) > startTime,
  );
  if (inside.length === 0) return false;
  return inside.map((section) => ({
    ...section,
    time: Math.max(section.time, startTime),
    ...((section.endTime !== undefined || endTime !== Infinity) && {
      endTime: Math.min(section.endTime ?? Infinity, endTime),
    }),
  }));
}

/** The markup with only those sections of which something is played: the others would lead to the clip's start. */
export function cutChapters(
  markup: InteractiveMarkup,
  { startTime = 0, endTime = Infinity }: PlayRange,
): InteractiveMarkup {
  const { sections } = markup.navigation;
  if (!sections || (startTime === 0 && endTime === Infinity)) return markup;
  const inside = sections.filter(({ timestamps, endtimestamp }) => {
    const time = toSeconds(timestamps?.[0]);
    const end = endtimestamp ? toSeconds(endtimestamp) : Infinity;
    return time < endTime && (time >= startTime || end > startTime);
  });
  return { ...markup, navigation: { ...markup.navigation, sections: inside } };
}

/** Concept checks and sections mark the bar side by side: new marks replace those of their own kind. */
export function mergeMarkers(
  present: readonly VideoMarker[],
  changed: readonly VideoMarker[],
): VideoMarker[] {
  const isCheck = ({ markerClass }: VideoMarker) => markerClass === 'diamond';
  const kept = present.filter((marker) => isCheck(marker) !== changed.some(isCheck));
  return [...kept, ...changed].toSorted((a, b) => a.time - b.time);
}

/** Link boxes over the picture, each with a name for its flag. */
export function nameOverlays(markup: InteractiveMarkup | null): AnnotateOverlay[] {
  return (markup?.navigation?.annotates ?? []).map((annotate, index) => ({
    ...annotate,
    id: `_annotate_${index}` as const,
  }));
}

/** Seconds at which the markup lets the film pause. */
export function listPauses(markup: InteractiveMarkup | null): number[] {
  const times = markup?.navigation?.clipnav?.pauseTimes ?? [];
  return times.map((time) => toSeconds(time)).filter((second) => second > 0);
}
