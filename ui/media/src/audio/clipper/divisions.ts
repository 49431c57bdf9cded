/** Times of a scale's marks: whole seconds, unless there are more parts than seconds. */
export function findDivisions(length: number, count = 1): number[] {
  if (!Number.isFinite(length) || length <= 0) return [];
  const parts = Math.max(Math.floor(count), 1);
  const step = parts > length ? length / parts : Math.floor(length / parts);
  return [...Array.from({ length: parts }, (_, index) => index * step), length];
}
