/** In milliseconds; what comes later is a press of its own. */
const DOUBLE_CLICK_TIME = 500;
/** In pixels, to each side of the first press. */
const REACH = 8;

/**
 * For a menu's "ref": when a press has closed the menu, the second one of a double click would meet the page behind
 * it, take the keys from what has opened, and follow links. It meets a patch instead.
 */
export function coverSecondPress(menu: HTMLElement): () => void {
  let pressed: MouseEvent | undefined;
  const remember = (event: MouseEvent) => {
    // Keys press buttons, too.
    pressed = event.detail > 0 ? event : undefined;
    // What closes the menu later isn't this press.
    setTimeout(() => (pressed = undefined));
  };
  menu.addEventListener('click', remember, { capture: true });
  return () => {
    menu.removeEventListener('click', remember, { capture: true });
    if (!pressed) return;
    const patch = document.createElement('div');
    Object.assign(patch.style, {
      position: 'fixed',
      zIndex: '2000',
      left: `${pressed.clientX - REACH}px`,
      top: `${pressed.clientY - REACH}px`,
      width: `${2 * REACH}px`,
      height: `${2 * REACH}px`,
    });
    patch.addEventListener('mousedown', (event) => event.preventDefault());
    document.body.append(patch);
    setTimeout(() => patch.remove(), DOUBLE_CLICK_TIME);
  };
}
