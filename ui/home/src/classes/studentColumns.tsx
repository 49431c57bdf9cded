import {
  BadgeTemplate,
  OverviewTemplate,
  Percent,
  ProgressTemplate,
  quoteText,
  type TableColumn,
  TextTemplate,
} from '@velmora/assignments/foundation';

import type { Progress } from './classProgress.ts';
import { initialsOf } from './initialsOf.ts';

export interface StudentRow extends Omit<Progress, 'status'> {
  id: string;
  name: string;
  email: string;
  /** An id of the table of status colours. */
  status: string;
  statusText: string;
}

type StudentColumns = Record<'student' | 'status' | 'progress' | 'firstTry', TableColumn<StudentRow>>;

/** What the tables of a class show of its students. */
export const listStudentColumns = (titles: Record<keyof StudentColumns, string>): StudentColumns => ({
  student: {
    title: titles.student,
    field: 'name',
    primarySearch: true,
    primarySearchFields: ['name', 'email'],
    isSortable: true,
    render: ({ name, email }) => (
      <OverviewTemplate
        name={name}
        subtitle={email === name ? '' : quoteText(email)}
        initials={initialsOf(name)}
      />
    ),
  },
  status: {
    title: titles.status,
    field: 'statusText',
    secondarySearch: true,
    render: ({ status, statusText }) => <BadgeTemplate status={status} label={statusText} />,
  },
  progress: {
    title: titles.progress,
    field: 'percent',
    isSortable: true,
    render: ({ answered, assigned, percent }) => (
      <ProgressTemplate attempted={answered} total={assigned} attemptedPercent={percent} />
    ),
  },
  firstTry: {
    title: titles.firstTry,
    field: 'firstTry',
    isSortable: true,
    render: ({ firstTry }) => <TextTemplate text={firstTry === null ? '–' : <Percent value={firstTry} />} />,
  },
});
