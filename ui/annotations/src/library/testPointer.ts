import { cdp } from 'vitest/browser';

interface PointerSession {
  send(method: string, parameters: object): Promise<unknown>;
}

/** The browser's own mouse: clicks made by scripts select nothing. Places are those of a frame in the test's page. */
export async function dragMouse(
  frame: HTMLIFrameElement,
  from: DOMRect,
  to: DOMRect = from,
  button: 'left' | 'right' = 'left',
): Promise<void> {
  const session = cdp() as unknown as PointerSession;
  const inner = frame.getBoundingClientRect();
  // The test's page itself may be shown smaller than it is.
  const outer = window.frameElement!.getBoundingClientRect();
  const scale = outer.width / window.innerWidth;
  const move = async (type: string, x: number, y: number) => {
    const place = { x: outer.left + (inner.left + x) * scale, y: outer.top + (inner.top + y) * scale };
    await session.send('Input.dispatchMouseEvent', { type, ...place, button, clickCount: 1 });
  };
  const [startY, endY] = [(from.top + from.bottom) / 2, (to.top + to.bottom) / 2];
  const [startX, endX] =
    from === to
      ? [(from.left + from.right) / 2, (from.left + from.right) / 2]
      : [from.left + 1, to.right - 1];
  await move('mouseMoved', startX, startY);
  await move('mousePressed', startX, startY);
  if (from !== to) await move('mouseMoved', endX, endY);
  await move('mouseReleased', endX, endY);
}
