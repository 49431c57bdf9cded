import type { ComponentStates } from '@velmora/framework/components';

import { PageTexts } from '../../foundation/texts/PageTexts.tsx';
import { useAuthoringTexts } from '../texts/index.ts';
import { AssignmentDueDateModal } from './AssignmentDueDateModal.tsx';

export const componentStates: ComponentStates = {
  component: 'AssignmentDueDateModal',
  states: {
    'a day to come': () => <Dialog date="2126-03-09" />,
    'a day that has passed': () => <Dialog date="2020-03-09" />,
    'no day yet': () => <Dialog />,
  },
};

function Dialog({ date }: { date?: string }) {
  return (
    <PageTexts>
      <AssignmentDueDateModal open assignment={{ id: 'waves', date }} textInfo={useAuthoringTexts()} />
    </PageTexts>
  );
}
