import { useState } from 'react';

import type { ComponentStates } from '../componentStates.ts';
import { CalendarPicker, type CalendarPickerProps } from './CalendarPicker.tsx';

const TAKEN = new Date(2026, 2, 18);

export const componentStates: ComponentStates = {
  component: 'CalendarPicker',
  states: {
    months: () => <Sample inline />,
    'months and years in a row': () => <Sample inline header="row" />,
    'wide, with days that are taken': () => <Sample inline header="wide" excludeDates={[TAKEN]} />,
    'a field': () => <Sample />,
    'a field with its calendar': () => <Sample startOpen header="wide" />,
  },
};

function Sample(props: Omit<CalendarPickerProps, 'onChange'>) {
  const [day, setDay] = useState<Date | null>(new Date(2026, 2, 10));
  return (
    <CalendarPicker
      {...(props as CalendarPickerProps)}
      aria-label="Day of the exam"
      minDate={new Date(2026, 2, 3)}
      selected={day}
      onChange={(value: unknown) => setDay(value as Date | null)}
    />
  );
}
