import type { ClassFacts } from '@velmora/assignments/classes';
import { AssignmentsContainer } from '@velmora/assignments/foundation';
import type { ComponentStates } from '@velmora/framework/components';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import type { ComponentType } from 'react';
import { useIntl } from 'react-intl';
import { MemoryRouter } from 'react-router';

import { AssignmentsTab } from './assignments/AssignmentsTab.tsx';
import { ClassRoom } from './ClassRoom.ts';
import { InsightsTab } from './insights/InsightsTab.tsx';
import { OwnAssignmentsTab } from './insights/OwnAssignmentsTab.tsx';
import { ReviewTab } from './insights/ReviewTab.tsx';
import { SAMPLE_FACTS } from './sampleFacts.ts';
import { SettingsTab } from './SettingsTab.tsx';
import { StudentsTab } from './StudentsTab.tsx';
import type { ClassTabProps } from './tabs.table.ts';

const NEW_CLASS: ClassFacts = { ...SAMPLE_FACTS, assignments: [], attempts: [] };
const OWN: ClassFacts = {
  ...SAMPLE_FACTS,
  students: SAMPLE_FACTS.students.slice(0, 1),
  attempts: SAMPLE_FACTS.attempts.filter(({ studentId }) => studentId === '0'),
};

export const componentStates: ComponentStates[] = [
  {
    component: 'AssignmentsTab',
    states: {
      'a class at work': () => <Shown Tab={AssignmentsTab} facts={SAMPLE_FACTS} />,
      'nothing assigned': () => <Shown Tab={AssignmentsTab} facts={NEW_CLASS} />,
      'a new assignment': () => <Shown Tab={AssignmentsTab} facts={SAMPLE_FACTS} at="?create=manual-setup" />,
      'a known assignment': () => <Shown Tab={AssignmentsTab} facts={SAMPLE_FACTS} at="?edit=two" />,
      'a schedule': () => <Shown Tab={AssignmentsTab} facts={NEW_CLASS} at="?create=assisted-scheduling" />,
    },
  },
  {
    component: 'StudentsTab',
    states: {
      'a class at work': () => <Shown Tab={StudentsTab} facts={SAMPLE_FACTS} />,
      'nothing assigned': () => <Shown Tab={StudentsTab} facts={NEW_CLASS} />,
      'nobody there': () => <Shown Tab={StudentsTab} facts={{ ...NEW_CLASS, students: [] }} />,
    },
  },
  {
    component: 'SettingsTab',
    states: { 'a new class': () => <Shown Tab={SettingsTab} facts={NEW_CLASS} /> },
  },
  {
    component: 'InsightsTab',
    states: {
      'all assignments': () => <Shown Tab={InsightsTab} facts={SAMPLE_FACTS} />,
      'one assignment': () => <Shown Tab={InsightsTab} facts={SAMPLE_FACTS} at="?assignment=one" />,
      'one topic': () => <Shown Tab={InsightsTab} facts={SAMPLE_FACTS} at="?assignment=one&topic=s0" />,
      'one student': () => <Shown Tab={InsightsTab} facts={SAMPLE_FACTS} at="?assignment=one&student=0" />,
      'nothing assigned': () => <Shown Tab={InsightsTab} facts={NEW_CLASS} />,
      'nobody there': () => <Shown Tab={InsightsTab} facts={{ ...SAMPLE_FACTS, students: [] }} />,
    },
  },
  {
    component: 'OwnAssignmentsTab',
    states: {
      'some done': () => <Shown Tab={OwnAssignmentsTab} facts={OWN} />,
      'nothing assigned': () => <Shown Tab={OwnAssignmentsTab} facts={NEW_CLASS} />,
    },
  },
  {
    component: 'ReviewTab',
    states: {
      'some answers': () => <Shown Tab={ReviewTab} facts={OWN} />,
      'no answers': () => <Shown Tab={ReviewTab} facts={NEW_CLASS} />,
    },
  },
];

interface ShownProps {
  Tab: ComponentType<ClassTabProps>;
  facts: ClassFacts;
  at?: string;
}

function Shown({ Tab, facts, at = '' }: ShownProps) {
  const { locale } = useIntl();
  return (
    <MemoryRouter initialEntries={[`/${at}`]}>
      <AssignmentsContainer locale={locale}>
        <Tab room={new ClassRoom({ bookId: 'book' } as CourseEntry)} facts={facts} />
      </AssignmentsContainer>
    </MemoryRouter>
  );
}
