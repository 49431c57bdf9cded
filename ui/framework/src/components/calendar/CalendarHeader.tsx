import { ChevronLeft, ChevronRight, ChevronsLeft, ChevronsRight } from 'lucide-react';
import type { ReactDatePickerCustomHeaderProps } from 'react-datepicker';
import { useIntl } from 'react-intl';

import { useText } from './texts/index.ts';

/** The buttons of a calendar's head, each with the picker's names for its step and for when it isn't possible. */
const STEPS = {
  previousYear: { Icon: ChevronsLeft, move: 'decreaseYear', blocked: 'prevYearButtonDisabled' },
  previousMonth: { Icon: ChevronLeft, move: 'decreaseMonth', blocked: 'prevMonthButtonDisabled' },
  nextMonth: { Icon: ChevronRight, move: 'increaseMonth', blocked: 'nextMonthButtonDisabled' },
  nextYear: { Icon: ChevronsRight, move: 'increaseYear', blocked: 'nextYearButtonDisabled' },
} as const;

type Step = keyof typeof STEPS;

const WITH_YEARS = { before: ['previousYear', 'previousMonth'], after: ['nextMonth', 'nextYear'] } as const;

/** The forms of the head: `wide` stands over a line, `row` and `months` are compact. */
const HEADERS = {
  wide: WITH_YEARS,
  row: WITH_YEARS,
  months: { before: ['previousMonth'], after: ['nextMonth'] },
} satisfies Record<string, Record<'before' | 'after', readonly Step[]>>;

export type CalendarHeaderForm = keyof typeof HEADERS;

interface CalendarHeaderProps extends ReactDatePickerCustomHeaderProps {
  form: CalendarHeaderForm;
}

export function CalendarHeader({ form, ...picker }: CalendarHeaderProps) {
  const say = useText();
  const intl = useIntl();
  const { before, after } = HEADERS[form];

  const drawStep = (step: Step) => {
    const { Icon, move, blocked } = STEPS[step];
    return (
      <button
        key={step}
        type="button"
        aria-label={say(step)}
        disabled={picker[blocked]}
        onClick={() => picker[move]()}
      >
        <Icon aria-hidden size="1.25rem" />
      </button>
    );
  };

  return (
    <div className="velmora-calendar-header">
      <div>{before.map(drawStep)}</div>
      <div className="velmora-calendar-month">
        {intl.formatDate(picker.monthDate, { month: 'long', year: 'numeric' })}
      </div>
      <div>{after.map(drawStep)}</div>
    </div>
  );
}
