import type { ComponentStates } from '@velmora/framework/components';

import { PageTexts } from '../../../foundation/texts/PageTexts.tsx';
import { StepperShell } from './StepperShell.tsx';
import { useQuickScheduleStepper } from './useQuickScheduleStepper.ts';

export const componentStates: ComponentStates = {
  component: 'StepperShell',
  states: {
    'two steps': () => (
      <PageTexts>
        <Sample />
      </PageTexts>
    ),
    'the last of three': () => (
      <PageTexts>
        <StepperShell
          title="A schedule with a title that is longer than the page is wide, as long titles are in every language"
          steps={[{ id: 'schedule', label: '1' }, { id: 'review', label: '2' }, { id: 'share' }]}
          activeStepId="review"
          completedStepIds={['schedule']}
          footerActionsStepId="review"
          isFinishDisabled
          disclaimer="Nothing is shown to students before you finish."
        >
          What is due on each day.
        </StepperShell>
      </PageTexts>
    ),
  },
};

function Sample() {
  const stepper = useQuickScheduleStepper();
  return (
    <StepperShell title="Assisted scheduling" {...stepper}>
      {(id, { onComplete }) =>
        id === 'schedule' ? (
          <button type="button" onClick={() => onComplete({ dueDays: ['M'] })}>
            Save
          </button>
        ) : (
          `Due on ${stepper.formValues.dueDays?.join()}`
        )
      }
    </StepperShell>
  );
}
