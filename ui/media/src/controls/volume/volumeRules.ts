/** What the arrow keys change. */
export const VOLUME_STEP = 0.05;

const FALLBACK = 0.5;

/** Near the ends of the scale a volume means silent or full. */
export function settleVolume(volume: number, keepsSmallValues = false): number {
  if (volume > 0.99) return 1;
  return volume < (keepsSmallValues ? 0 : VOLUME_STEP) ? 0 : volume;
}

export function findFirstVolume(stored: number | false, mediaVolume: number): number {
  return stored === false ? mediaVolume || FALLBACK : stored;
}

/** Silence, or from there back to what was heard before. */
export function toggleVolume(current: number, last: number): number {
  return current === 0 ? last || FALLBACK : 0;
}
