import type { ClassFacts } from '@velmora/assignments/classes';
import type { ComponentStates } from '@velmora/framework/components';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { MemoryRouter } from 'react-router';

import { AssignmentsTab } from './assignments/AssignmentsTab.tsx';
import { ClassRoom } from './ClassRoom.ts';
import { SAMPLE_FACTS } from './sampleFacts.ts';
import { StudentsTab } from './StudentsTab.tsx';

const NEW_CLASS = { ...SAMPLE_FACTS, assignments: [], attempts: [] };

export const componentStates: ComponentStates[] = [
  {
    component: 'AssignmentsTab',
    states: {
      'a class at work': () => <Assignments facts={SAMPLE_FACTS} />,
      'nothing assigned': () => <Assignments facts={NEW_CLASS} />,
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

function Assignments({ facts }: { facts: ClassFacts }) {
  return (
    <MemoryRouter>
      <AssignmentsTab room={new ClassRoom({ bookId: 'book' } as CourseEntry)} facts={facts} />
    </MemoryRouter>
  );
}
