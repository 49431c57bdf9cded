import type { ComponentStates } from '@velmora/framework/components';
import { dateTimeUtils } from '@velmora/framework/dates';

import { PageTexts } from '../../../foundation/texts/PageTexts.tsx';
import { useScheduleTexts } from '../texts/index.ts';
import { QuickScheduleForm } from './QuickScheduleForm.tsx';
import { useDaysOfWeek } from './useDaysOfWeek.ts';

export const componentStates: ComponentStates = {
  component: 'QuickScheduleForm',
  states: {
    'as it begins': () => (
      <PageTexts>
        <Sample />
      </PageTexts>
    ),
    'with all that can be chosen': () => (
      <PageTexts>
        <Sample dueDays={['M', 'W']} startDate="2126-09-02" endDate="2126-12-11" />
      </PageTexts>
    ),
  },
};

function Sample(values: { dueDays?: string[]; startDate?: string; endDate?: string }) {
  return (
    <QuickScheduleForm
      textInfo={useScheduleTexts()}
      daysOfWeek={useDaysOfWeek()}
      timeZoneOptions={dateTimeUtils.buildTimeZoneOptions()}
      initialValues={{ timeZone: 'Europe/Berlin', startDate: '2126-09-02', ...values }}
    />
  );
}
