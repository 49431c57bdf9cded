/** "01:15.500": minutes, seconds and milliseconds; minutes may pass 60. */
export function formatClipTime(seconds: number | false | undefined): string {
  const milliseconds = Math.round((seconds || 0) * 1000);
  const [minutes, rest] = [Math.floor(milliseconds / 60_000), milliseconds % 60_000];
  return `${String(minutes).padStart(2, '0')}:${(rest / 1000).toFixed(3).padStart(6, '0')}`;
}

/** Whether a field takes a text while it is typed: it is never empty, and its fraction has one point. */
export function isClipTimeInput(text: string): boolean {
  return /^[\d:.]+$/.test(text) && !text.replace('.', ':').split(':').at(-1)!.includes('.');
}

/**
 * Seconds, or nothing for a text that is no time. The last piece is always a fraction of a second, whether a
 * point stands before it or a colon: "2:30" are 2.3 seconds.
 */
export function readClipTime(text: string): number | undefined {
  const pieces = text.replace('.', ':').split(':');
  if (pieces.length > 4 || pieces.some((piece) => !/^\d+$/.test(piece))) return undefined;
  const [fraction = '0', seconds = '0', minutes = '0', hours = '0'] = pieces.toReversed();
  return Number(hours) * 3600 + Number(minutes) * 60 + Number(`${seconds}.${fraction}`);
}
