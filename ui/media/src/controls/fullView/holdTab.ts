import type { KeyboardEvent } from 'react';

const STOPS = 'a[href], button, input, select, textarea, [tabindex]';

/** Leads Tab round inside an element: what lies outside can't be seen. */
export function holdTab(event: KeyboardEvent): void {
  if (event.key !== 'Tab') return;
  const { currentTarget, target, shiftKey } = event;
  const stops = [...currentTarget.querySelectorAll<HTMLElement>(STOPS)].filter(
    (stop) =>
      stop.tabIndex >= 0 && !stop.matches(':disabled') && stop.checkVisibility({ visibilityProperty: true }),
  );
  const [end, start] = shiftKey ? [stops[0], stops.at(-1)] : [stops.at(-1), stops[0]];
  if (target !== end && currentTarget.contains(target as Node)) return;
  event.preventDefault();
  start?.focus();
}
