import { BREAKPOINTS } from '../utilities/viewport.ts';

/** Between cards, in pixels. */
export const CARD_GAP = 18;

const { tabletNewBreakpoint, desktopBreakpoint } = BREAKPOINTS;

/** What a card measures in a window of that width. */
export function cardWidth(windowWidth: number): number {
  if (windowWidth >= desktopBreakpoint) return 364;
  return windowWidth >= tabletNewBreakpoint ? 300 : 292;
}

const slotWidth = (windowWidth: number) =>
  windowWidth < tabletNewBreakpoint ? 312 : cardWidth(windowWidth) + 20;

export interface SliderLayout {
  /** Cards side by side. */
  slidesPerView: number;
  pageCount: number;
}

export function layOutSlider({
  windowWidth,
  containerWidth,
  count,
  numberOfRows,
}: {
  windowWidth: number;
  containerWidth: number;
  /** All cards, intro headers included. */
  count: number;
  numberOfRows: number;
}): SliderLayout {
  const fitting = Math.floor((containerWidth + CARD_GAP) / (slotWidth(windowWidth) + CARD_GAP));
  const slidesPerView = fitting < 1 ? 1 : Math.min(fitting, Math.max(count, 1));
  return { slidesPerView, pageCount: Math.ceil(count / slidesPerView / numberOfRows) };
}

/** Whether the card at this place is in sight. Like the slides, places are counted from 0. */
export function isInView(
  place: number,
  { first, slidesPerView, numberOfRows }: { first: number; slidesPerView: number; numberOfRows: number },
): boolean {
  const slide = Math.floor(place / numberOfRows);
  return slide >= first && slide < first + slidesPerView;
}
