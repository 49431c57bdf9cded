const arrived = new Set<HTMLIFrameElement>();

/** To be called with the frame of a page that has spoken. */
export function noteArrival(frame: HTMLIFrameElement): void {
  forgetLeft();
  arrived.add(frame);
}

/**
 * The frames whose pages have come, on the screen or behind it. Nobody may look into the others: the browser
 * keeps a window that is looked into before its page has come, and doesn't run the page's script in it again.
 */
export function listArrivedFrames(): HTMLIFrameElement[] {
  forgetLeft();
  return [...arrived];
}

/** A frame that is held keeps all of its page in memory. */
function forgetLeft(): void {
  for (const frame of arrived) if (!frame.isConnected) arrived.delete(frame);
}
