/** The player as a whole: what takes the keys while none of its controls has them. */
const PLAYER = '.video-player-wrapper-v3, .youtube-player-wrapper-v2';

/** Gives the keys to the player in a box, unless something in there has them. */
export function focusPlayer(box: HTMLElement | null): void {
  if (!box || box.contains(box.ownerDocument.activeElement)) return;
  box.querySelector<HTMLElement>(PLAYER)?.focus({ preventScroll: true });
}
