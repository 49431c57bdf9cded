import type { ComponentStates } from '@velmora/framework/components';
import { dateTimeUtils } from '@velmora/framework/dates';
import { useState } from 'react';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { DatePickerField } from './DatePickerField.tsx';
import { SegmentedTimeField } from './SegmentedTimeField.tsx';
import { TimeZoneSelect } from './TimeZoneSelect.tsx';

export const componentStates: ComponentStates[] = [
  {
    component: 'DatePickerField',
    states: {
      'a day': () => <Day value="2126-03-09" />,
      'no day yet, and why that is wrong': () => <Day value="" hasError errorText="Due date is required" />,
    },
  },
  {
    component: 'SegmentedTimeField',
    states: { 'a time': () => <Time value="23:59" />, 'no time yet': () => <Time value="" hasError /> },
  },
  {
    component: 'TimeZoneSelect',
    states: {
      'a zone': () => <Zone value="Europe/Berlin" />,
      'an unknown zone': () => <Zone value="Moon" />,
    },
  },
];

function Day(props: { value: string; hasError?: boolean; errorText?: string }) {
  const [value, setValue] = useState(props.value);
  return (
    <DatePickerField
      {...props}
      className="assignment-form-date-field"
      parentApp="dalvo"
      label="Due date"
      icons={{ calendar: <LibraryIcon name="CalendarIcon" size={18} /> }}
      value={value}
      onChange={({ target }) => setValue(target.value)}
    />
  );
}

function Time(props: { value: string; hasError?: boolean }) {
  const [value, setValue] = useState(props.value);
  return (
    <SegmentedTimeField
      {...props}
      label="Due time"
      icons={{ clock: <LibraryIcon name="ClockIcon" size={18} /> }}
      value={value}
      onChange={({ target }) => setValue(target.value)}
    />
  );
}

function Zone(props: { value: string }) {
  const [value, setValue] = useState(props.value);
  return (
    <TimeZoneSelect
      label="Time zone"
      options={dateTimeUtils.buildTimeZoneOptions()}
      value={value}
      onChange={setValue}
    />
  );
}
