/** Key codes as older events hold them. */
export const KEYS = {
  END: 35,
  HOME: 36,
  LEFT: 37,
  UP: 38,
  RIGHT: 39,
  DOWN: 40,
  DELETE: 46,
  ENTER: 13,
  SPACE: 32,
  ESC: 27,
  TAB: 9,
  PAGEUP: 33,
  PAGEDOWN: 34,
} as const;

const NAMES = new Map<number, string>([
  [KEYS.END, 'End'],
  [KEYS.HOME, 'Home'],
  [KEYS.LEFT, 'ArrowLeft'],
  [KEYS.UP, 'ArrowUp'],
  [KEYS.RIGHT, 'ArrowRight'],
  [KEYS.DOWN, 'ArrowDown'],
  [KEYS.DELETE, 'Delete'],
  [KEYS.ENTER, 'Enter'],
  [KEYS.SPACE, ' '],
  [KEYS.ESC, 'Escape'],
  [KEYS.TAB, 'Tab'],
  [KEYS.PAGEUP, 'PageUp'],
  [KEYS.PAGEDOWN, 'PageDown'],
]);

export interface KeyPress {
  type?: string;
  key?: string;
  charCode?: number;
  keyCode?: number;
}

/** The name of a pressed key, whether the event tells it by name or by code. */
export function nameOfKey({ key, charCode, keyCode }: KeyPress): string {
  return (key && key !== 'Unidentified' ? key : NAMES.get(charCode || keyCode || 0)) ?? '';
}

/** Whether a control is pressed: by the pointer, or by the keys that do the same. */
export function a11yClick(event: KeyPress): boolean {
  if (event.type === 'click') return true;
  return event.type === 'keydown' && [' ', 'Enter'].includes(nameOfKey(event));
}

type Act = () => void;

/** Calls what belongs to the pressed key. */
export function keyboardControl(
  event: KeyPress,
  onNext?: Act,
  onPrevious?: Act,
  onHome?: Act,
  onEnd?: Act,
  onTab?: Act,
  onEscape?: Act,
): void {
  if (event.type !== 'keydown') return;
  const acts: Record<string, Act | undefined> = {
    ArrowRight: onNext,
    ArrowDown: onNext,
    ArrowLeft: onPrevious,
    ArrowUp: onPrevious,
    Home: onHome,
    End: onEnd,
    Tab: onTab,
    Escape: onEscape,
  };
  acts[nameOfKey(event)]?.();
}
