export interface SliderPlace {
  /** The first slide that shows. */
  first: number;
  /** The first slide that shows at the end of the row. */
  last: number;
  count: number;
}

const visible = ({ count, last }: SliderPlace) => Math.max(1, count - last);

export const nextFirst = (place: SliderPlace, step = visible(place)) =>
  Math.min(place.first + step, place.last);

export const previousFirst = (place: SliderPlace, step = visible(place)) => Math.max(place.first - step, 0);

/** A slide past the end begins the next page, one before the start ends the page before. */
export function revealingFirst(place: SliderPlace, slide: number): number {
  if (slide < place.first) return Math.max(slide - visible(place) + 1, 0);
  return slide < place.first + visible(place) ? place.first : Math.min(slide, place.last);
}
