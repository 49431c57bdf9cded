/** Held weakly: a frame keeps all of its page in memory. */
const arrived = new WeakSet<HTMLIFrameElement>();

/** To be called with the frame of a page that has spoken. */
export function noteArrival(frame: HTMLIFrameElement): void {
  arrived.add(frame);
}

/**
 * Whether the frame's page has come. Nobody may look into a frame before: the browser keeps a window that is looked
 * into too early, and doesn't run the page's script in it again.
 */
export function hasArrived(frame: HTMLIFrameElement): boolean {
  return arrived.has(frame);
}
