import { type ClassAssignment, dueAt } from '@velmora/assignments/classes';
import { useIntl } from 'react-intl';

import { useText } from './texts/index.ts';

/** Writes when an assignment is due by the clocks here; their zone is named where its own show another time. */
export function useDue() {
  const say = useText();
  const intl = useIntl();
  return (assignment: ClassAssignment) => {
    const date = dueAt(assignment);
    const due = say('due', { date });
    if (intl.formatTime(date) === intl.formatTime(date, { timeZone: assignment.timeZone })) return due;
    const parts = intl.formatDateToParts(date, { timeZoneName: 'short' });
    return `${due} ${parts.find(({ type }) => type === 'timeZoneName')?.value ?? ''}`;
  };
}
