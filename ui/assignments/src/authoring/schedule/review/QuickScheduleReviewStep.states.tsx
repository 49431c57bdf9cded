import type { ComponentStates } from '@velmora/framework/components';

import { buildQuickScheduleAssignments } from '../../../foundation/schedule/quickSchedule.ts';
import { PageTexts } from '../../../foundation/texts/PageTexts.tsx';
import { SAMPLE_CONTENTS, SAMPLE_QUESTIONS } from '../../contents/sampleContents.ts';
import { addContentNodeToSlot } from '../slotContent.ts';
import { QuickScheduleReviewStep } from './QuickScheduleReviewStep.tsx';
import { useBuilderTexts } from './useBuilderTexts.ts';

const VALUES = { dueDays: ['M', 'W'], dueTime: '23:59', startDate: '2126-09-02', endDate: '2126-10-02' };
const CONTENT = ['c2', 's1', 's3', 's6'];
const SLOTS = buildQuickScheduleAssignments(VALUES).map((slot, position) => {
  const id = CONTENT[position];
  return id ? addContentNodeToSlot(slot, { id }, SAMPLE_CONTENTS) : slot;
});

export const componentStates: ComponentStates = {
  component: 'QuickScheduleReviewStep',
  states: {
    'as it begins': () => (
      <PageTexts>
        <Sample />
      </PageTexts>
    ),
    'filled in part, one day open': () => (
      <PageTexts>
        <Sample assignments={SLOTS} editingAssignmentId={SLOTS[1]!.id} />
      </PageTexts>
    ),
    'without a day': () => (
      <PageTexts>
        <Sample assignments={[]} />
      </PageTexts>
    ),
  },
};

function Sample(props: { assignments?: typeof SLOTS; editingAssignmentId?: string }) {
  return (
    <QuickScheduleReviewStep
      textInfo={useBuilderTexts()}
      scheduleFormValues={VALUES}
      tocData={SAMPLE_CONTENTS}
      chapterMcqMapping={SAMPLE_QUESTIONS}
      {...props}
    />
  );
}
