import type { ComponentStates } from '@velmora/framework/components';

import { AssignmentsTab } from './AssignmentsTab.tsx';
import { SAMPLE_FACTS } from './sampleFacts.ts';
import { StudentsTab } from './StudentsTab.tsx';

const NEW_CLASS = { ...SAMPLE_FACTS, assignments: [], attempts: [] };

export const componentStates: ComponentStates[] = [
  {
    component: 'AssignmentsTab',
    states: {
      'a class at work': () => <AssignmentsTab facts={SAMPLE_FACTS} />,
      'nothing assigned': () => <AssignmentsTab facts={NEW_CLASS} />,
    },
  },
  {
    component: 'StudentsTab',
    states: {
      'a class at work': () => <StudentsTab facts={SAMPLE_FACTS} />,
      'nothing assigned': () => <StudentsTab facts={NEW_CLASS} />,
      'nobody there': () => <StudentsTab facts={{ ...NEW_CLASS, students: [] }} />,
    },
  },
];
