import { Utilities } from '@velmora/framework/utilities';

import type { InteractiveMarkup, MarkupButton } from '../../core/markup/interactiveMarkup.ts';

/** The buttons of the markup, then those of its questions; the position is a button's identity. */
export function listButtons({ navigation }: InteractiveMarkup): MarkupButton[] {
  const questions = navigation.conceptchecks ?? [];
  return [...(navigation.clipnav?.buttons ?? []), ...questions.flatMap(({ buttons }) => buttons ?? [])];
}

/** All times of all sections, in seconds. */
export function listSectionTimes({ navigation }: InteractiveMarkup): number[] {
  return (navigation.sections ?? []).flatMap(({ timestamps }) =>
    (timestamps ?? []).map(Utilities.convert24ToSeconds),
  );
}

/** Where the buttons for the previous and the next section lead from a time; nothing where they lead nowhere. */
export function findSectionTargets(
  times: readonly number[],
  time: number,
): { left?: number; right?: number } {
  const second = Math.floor(time);
  const next = times.findIndex((start) => start > second);
  const index = next > 0 ? next - 1 : next;
  return {
    left: index > 0 ? times[index - 1] : undefined,
    right: next < times.length - 1 ? times[next] : undefined,
  };
}

/** Which buttons show at a second, given those that showed at the one before. */
export function findShownButtons(
  buttons: readonly MarkupButton[],
  {
    shown,
    times,
    before,
    now,
  }: { shown: ReadonlySet<number>; times: readonly number[]; before: number; now: number },
): Set<number> {
  const isShown = (button: MarkupButton, index: number): boolean => {
    const hasSections = times.length >= 2;
    if (button.prop === 'Main') return true;
    if (button.prop === 'left') return hasSections && now > times[1]!;
    if (button.prop === 'right') return hasSections && now < times.at(-2)!;
    // Those of questions have their times under other names, and a place of their own.
    if (button.prop !== 'Custom' || (!button.showTime && !button.endTime)) return false;
    const start = Utilities.convert24ToSeconds(button.showTime);
    const end = Utilities.convert24ToSeconds(button.endTime);
    if (before <= start && now > start) return true;
    return before >= end && now > end ? false : shown.has(index);
  };
  return new Set(buttons.flatMap((button, index) => (isShown(button, index) ? index : [])));
}
