/** The stretch of a medium that a player shows, in seconds; a bound that is absent or 0 is none. */
export interface Clip {
  startTime?: number | false;
  endTime?: number | false;
}

/** The stretch that a host asks for; a bound that can't be one is none. */
export function settleClip({ startTime = false, endTime = false }: Clip, mediaLength = Infinity) {
  const start = startTime !== false && startTime >= 0 && startTime < mediaLength && startTime;
  const end = endTime !== false && endTime > (start || 0) && endTime <= mediaLength && endTime;
  return { startTime: start, endTime: end };
}

/** How long the clip is; not a number while the medium's own length is needed and unknown. */
export function getClipLength(mediaLength: number, { startTime, endTime }: Clip): number {
  if (endTime) return startTime ? endTime - startTime : endTime;
  return startTime ? mediaLength - startTime : mediaLength;
}

export function toClipTime(mediaTime: number, { startTime }: Clip): number {
  return Math.max(mediaTime - (startTime || 0), 0);
}

export function toMediaTime(clipTime: number, { startTime }: Clip): number {
  return clipTime + (startTime || 0);
}

/** The time itself, or the nearest one in the clip. */
export function holdInClip(mediaTime: number, mediaLength: number, { startTime, endTime }: Clip): number {
  return Math.max(Math.min(mediaTime, endTime || mediaLength || Infinity), startTime || 0);
}

export function isInClip(mediaTime: number, { startTime, endTime }: Clip): boolean {
  return mediaTime >= (startTime || 0) && mediaTime < (endTime || Infinity);
}
