/** Presses keys, where the focus is, that a frame of another site has kept from the window around it. */
export function run(keys: KeyboardEventInit): void {
  const event = new KeyboardEvent('keydown', { ...keys, bubbles: true, cancelable: true });
  (document.activeElement ?? document).dispatchEvent(event);
}
