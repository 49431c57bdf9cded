import { Utilities } from '@velmora/framework/utilities';

import type { InteractiveMarkup, MarkupButton } from '../../core/markup/interactiveMarkup.ts';

/** A button of a question, or one that leads back to what the question is about. */
export interface CheckButton extends MarkupButton {
  type?: 'Back';
}

const toSeconds = Utilities.convert24ToSeconds;

/** The position is a button's identity. */
export function listCheckButtons({ navigation }: InteractiveMarkup): CheckButton[] {
  const { conceptchecks = [], backs = [] } = navigation;
  return [
    ...conceptchecks.flatMap(({ buttons = [] }) => buttons),
    ...backs.map((back) => ({ ...back, type: 'Back' as const })),
  ];
}

export function isDue({ showtime, hidetime }: CheckButton, second: number): boolean {
  return toSeconds(showtime) <= second && second <= toSeconds(hidetime);
}

/** The buttons of a second; the same list as before where nothing has changed. Several may read the same. */
export function findDueButtons(
  buttons: readonly CheckButton[],
  second: number,
  before: readonly CheckButton[],
): readonly CheckButton[] {
  const due = buttons.filter((button) => isDue(button, second));
  const isSame = due.length === before.length && due.every((button, index) => button === before[index]);
  return isSame ? before : due;
}

/** Where the question of a second leads back to; nothing without one. */
export function findWayBack({ navigation }: InteractiveMarkup, second: number): number | undefined {
  const targets = (navigation.conceptchecks ?? []).flatMap(({ starttime, endtime, answers = [] }) => {
    const target = answers.findLast(({ backbtnseektime }) => backbtnseektime)?.backbtnseektime;
    const [start, end] = [toSeconds(starttime), toSeconds(endtime)];
    const isWithin = Boolean(starttime) && end > start && start <= second && second <= end;
    return target && isWithin && toSeconds(target) < second ? [toSeconds(target)] : [];
  });
  return targets.at(-1);
}
