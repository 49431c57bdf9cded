/** For components and hooks, which may not write to what they are handed. */
export function moveMedium(media: HTMLMediaElement, time: number): void {
  media.currentTime = time;
}
