import { getFirstWeekday } from '@velmora/framework/calendar';
import { useMemo } from 'react';
import { useIntl } from 'react-intl';

import { WEEKDAY_INDEX } from '../../../foundation/constants.ts';
import type { DayOfWeek } from './QuickScheduleDueDaysField.tsx';

/** A week that begins on a Sunday, the first of the weekday codes. */
const SUNDAY = 4;

/** The choices of the due-days field, named and ordered as in the calendars of the page's language. */
export function useDaysOfWeek(): DayOfWeek[] {
  const { locale } = useIntl();
  return useMemo(() => {
    const weekday = new Intl.DateTimeFormat(locale, { weekday: 'long' });
    const days = Object.entries(WEEKDAY_INDEX).map(([key, index]) => ({
      key,
      label: weekday.format(new Date(2026, 0, SUNDAY + index)),
    }));
    const first = getFirstWeekday(locale);
    return [...days.slice(first), ...days.slice(0, first)];
  }, [locale]);
}
