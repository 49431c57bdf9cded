import type { ComponentStates } from '@velmora/framework/components';

import { DueLine } from './DueLine.tsx';
import { Unreachable } from './PracticePanel.tsx';
import { StepBar } from './StepBar.tsx';

const room = { courseId: 'phys-110', bookId: '1101-book', assignments: [] };
const dueOn = (date: string) => ({
  assignment: { id: '1', title: 'What sound is', date },
  room,
  questions: [],
});

export const componentStates: ComponentStates[] = [
  {
    component: 'DueLine',
    states: {
      'of a running assignment': () => <DueLine work={dueOn('2126-03-02')} />,
      'of a late one': () => <DueLine work={dueOn('2026-03-02')} />,
    },
  },
  {
    component: 'StepBar',
    states: {
      'with answers that have not arrived': () => (
        <StepBar
          position={1}
          total={4}
          isDone
          isNumbered={false}
          unsent={2}
          isRefused
          onShow={() => undefined}
        />
      ),
    },
  },
  {
    component: 'PracticePanel',
    states: { 'without a way to the questions': () => <Unreachable onRetry={() => undefined} /> },
  },
];
