import { type Clip, toClipTime } from '../timeline/clip.ts';
import { cutToSection, findLoaded, findProgressStatus, type Stretch } from './barTimes.ts';

type Sections = readonly { time: number; endTime?: number }[] | false | undefined;

interface Painting {
  duration: number;
  clip: Clip;
  sections: Sections;
}

interface PlayedPainting extends Painting {
  /** From the clip's start on. */
  time: number;
}

/** Puts the end of the played part where playback is. */
export function paintPlayed(
  { bar, fill }: { bar: HTMLElement | null; fill: HTMLElement | null },
  { time, ...painting }: PlayedPainting,
): void {
  const { duration } = painting;
  if (!Number.isFinite(time) || !(duration > 0)) return;
  const percentage = Math.min((time / duration) * 100, 100);
  if (fill) {
    fill.style.width = `${percentage}%`;
    fill.dataset.progressStatus = findProgressStatus(percentage);
  }
  eachSection(bar, painting, (element, { start, end }, index) => {
    const played = element.querySelector<HTMLElement>('.current-section-duration');
    if (!played) return;
    const share = Math.min(Math.max((time - start) / (end - start), 0), 1) * 100;
    played.style.width = `${share}%`;
    if (index === 0 && share > 0 && share < 100) {
      played.dataset.progressStatus = findProgressStatus(percentage);
    } else delete played.dataset.progressStatus;
  });
}

/** Shows what is loaded, on the bar and in each of its sections. */
export function paintLoaded(
  bar: HTMLElement,
  { buffered, ...painting }: Painting & { buffered: TimeRanges },
): void {
  const { duration, clip } = painting;
  if (!(duration > 0)) return;
  const loaded = findLoaded(buffered, clip, duration);
  drawStretches(bar.querySelector('.actual-buffered'), loaded, duration);
  eachSection(bar, painting, (element, section) => {
    const place = element.querySelector('.actual-section-buffered');
    drawStretches(place, cutToSection(loaded, section), section.end - section.start);
  });
}

/** The spans that a place holds, in words: most paintings change nothing. */
const drawn = new WeakMap<Element, string>();

function drawStretches(place: Element | null, stretches: readonly Stretch[], length: number): void {
  const drawing = stretches.map(({ start, end }) => `${start}-${end}`).join() + length;
  if (!place || drawn.get(place) === drawing) return;
  drawn.set(place, drawing);
  place.replaceChildren(
    ...stretches.map(({ start, end }) => {
      const span = place.ownerDocument.createElement('span');
      span.style.left = `${(start / length) * 100}%`;
      span.style.width = `${((end - start) / length) * 100}%`;
      return span;
    }),
  );
}

/** A view may leave sections out. */
function eachSection(
  bar: HTMLElement | null,
  { sections, clip, duration }: Painting,
  paint: (element: Element, section: Stretch, index: number) => void,
): void {
  for (const element of bar?.querySelectorAll<HTMLElement>('.sections > .section') ?? []) {
    const index = Number(element.dataset.key);
    const { time = 0, endTime } = (sections && sections[index]) || {};
    const start = toClipTime(time, clip);
    const end = endTime === undefined ? duration : Math.min(toClipTime(endTime, clip), duration);
    if (end > start) paint(element, { start, end }, index);
  }
}
