import { AssignmentsContainer } from '@velmora/assignments/foundation';
import type { ComponentStates } from '@velmora/framework/components';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { runInAction } from 'mobx';
import type { ReactNode } from 'react';
import { useIntl } from 'react-intl';
import { MemoryRouter } from 'react-router';

import { ClassRoom } from '../ClassRoom.ts';
import { StudentCard } from '../insights/StudentCard.tsx';
import { SAMPLE_FACTS } from '../sampleFacts.ts';
import { ClassHeader } from './ClassHeader.tsx';
import { ClassInformation } from './ClassInformation.tsx';
import { TemporaryAccess } from './TemporaryAccess.tsx';

const ENTRY = {
  id: '1',
  bookId: 'book',
  book_title: 'Making Music: Strings, Pipes and Bells',
  author: 'Mara Lindqvist',
  description: 'How instruments sound.',
  course_id: 'music',
  courseName: 'Music 101',
  sectionTitle: 'Section A',
  course_start_date: '2026-01-12T00:00:00',
} as unknown as CourseEntry;

const STUDENT = { ...SAMPLE_FACTS.students[0]!, accessUntil: '2126-02-01' };

export const componentStates: ComponentStates[] = [
  {
    component: 'ClassHeader',
    states: { 'a book to get': () => <Page>{<ClassHeader entry={ENTRY} onInvite={() => {}} />}</Page> },
  },
  {
    component: 'ClassInformation',
    states: { 'a class': () => <Page>{<ClassInformation entry={ENTRY} />}</Page> },
  },
  {
    component: 'TemporaryAccess',
    states: { 'one student': () => <Page>{<TemporaryAccess room={makeRoom()} />}</Page> },
  },
  {
    component: 'StudentCard',
    states: {
      'a student': () => (
        <Page>{<StudentCard room={makeRoom()} student={STUDENT} onClose={() => {}} />}</Page>
      ),
    },
  },
];

function Page({ children }: { children: ReactNode }) {
  const { locale } = useIntl();
  return (
    <MemoryRouter>
      <AssignmentsContainer locale={locale}>{children}</AssignmentsContainer>
    </MemoryRouter>
  );
}

function makeRoom(): ClassRoom {
  const room = new ClassRoom(ENTRY);
  runInAction(() => (room.facts = { ...SAMPLE_FACTS, students: [STUDENT] }));
  return room;
}
