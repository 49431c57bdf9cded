import type { ComponentStates } from '../componentStates.ts';
import { Progress } from './Progress.tsx';

export const componentStates: ComponentStates = {
  component: 'Progress',
  states: {
    default: () => <Progress />,
    'in a line of text': () => <Progress size={20} thickness={5} style={{ margin: '0 8px' }} />,
  },
};
