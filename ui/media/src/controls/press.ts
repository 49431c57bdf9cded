import type { KeyboardEvent, MouseEvent, PointerEvent } from 'react';

/** What takes presses for itself. */
const CONTROLS =
  'a[href], button, input, select, textarea, label, [role="button"], [role="slider"], [role^="menuitem"], [role="option"]';

/** Where the last press of a pointer began. */
let begun: EventTarget | undefined;
/** What acted last. */
let pressed: EventTarget | undefined;
/** Presses that a control has taken; those around it let them pass. */
const taken = new WeakSet<Event>();

/**
 * Makes an element pressable by pointer and, if it is a button, by keys. A press begins and ends on one control and
 * acts once: not again on what lies around it, nor where a menu opened or closed under it, nor while a key is held. The
 * second press of a double one isn't for the surface on which the control lay that the first one closed.
 */
export function pressable<Target extends Element>(act: (event: MouseEvent<Target>) => void) {
  return {
    onPointerDown(event: PointerEvent<Target>) {
      if (isForeign(event)) return;
      taken.add(event.nativeEvent);
      begun = event.currentTarget;
    },
    onKeyDown(event: KeyboardEvent<Target>) {
      if (event.repeat && (event.key === 'Enter' || event.key === ' ')) event.preventDefault();
    },
    onClick(event: MouseEvent<Target>) {
      if (isForeign(event)) return;
      taken.add(event.nativeEvent);
      const { currentTarget, detail } = event;
      const isLeftOver = detail > 1 && pressed !== currentTarget && !currentTarget.matches(CONTROLS);
      // Keys and helping devices click without a pointer.
      if (detail !== 0 && (begun !== currentTarget || isLeftOver)) return;
      pressed = currentTarget;
      act(event);
    },
  };
}

/** Whether a press belongs to a control within this one, or to what was opened from here and lies elsewhere. */
function isForeign({ nativeEvent, target, currentTarget }: MouseEvent): boolean {
  if (taken.has(nativeEvent) || !currentTarget.contains(target as Node)) return true;
  const control = (target as Element).closest(CONTROLS);
  return control !== null && control !== currentTarget && currentTarget.contains(control);
}
