import {
  BadgeTemplate,
  OverviewTemplate,
  ProgressTemplate,
  type TableColumn,
  TabularContainer,
  TextTemplate,
} from '@velmora/assignments/foundation';
import { useMemo } from 'react';
import { useIntl } from 'react-intl';

import { standingOf } from '../classInsights.ts';
import { countStudent, type Progress } from '../classProgress.ts';
import { initialsOf } from '../initialsOf.ts';
import { STANDING_STATUS } from './assignmentFacts.ts';
import type { AssignmentViewProps } from './AssignmentInsights.tsx';
import { useText } from './texts/index.ts';

interface StudentRow extends Omit<Progress, 'status'> {
  id: string;
  name: string;
  email: string;
  status: string;
  statusText: string;
}

interface StudentTableProps extends AssignmentViewProps {
  /** Only these, by their ids. */
  only?: readonly string[];
  title?: string;
}

/** The students of a class, and how far each is with an assignment. A row leads to the student. */
export function StudentTable({ facts, assignment, onShow, only, title }: StudentTableProps) {
  const say = useText();
  const { locale } = useIntl();
  const rows: StudentRow[] = useMemo(
    () =>
      facts.students
        .filter(({ id }) => !only || only.includes(id))
        .map(({ id, name, email }) => {
          const standing = standingOf(id, assignment, facts);
          return {
            ...countStudent(id, facts, [assignment]),
            id,
            name,
            email,
            status: STANDING_STATUS[standing],
            statusText: say(standing),
          };
        }),
    [facts, assignment, only, say],
  );
  const columns: TableColumn<StudentRow>[] = [
    {
      title: say('student'),
      field: 'name',
      primarySearch: true,
      primarySearchFields: ['name', 'email'],
      isSortable: true,
      render: ({ name, email }) => (
        <OverviewTemplate name={name} subtitle={email} initials={initialsOf(name)} />
      ),
    },
    {
      title: say('status'),
      field: 'statusText',
      secondarySearch: true,
      render: ({ status, statusText }) => <BadgeTemplate status={status} label={statusText} />,
    },
    {
      title: say('progress'),
      field: 'percent',
      isSortable: true,
      render: ({ answered, assigned, percent }) => (
        <ProgressTemplate attempted={answered} total={assigned} attemptedPercent={percent} />
      ),
    },
    {
      title: say('rightAtFirst'),
      field: 'firstTry',
      isSortable: true,
      render: ({ firstTry }) => <TextTemplate text={firstTry === null ? '–' : `${firstTry}%`} />,
    },
  ];
  return (
    <TabularContainer
      locale={locale}
      title={title ?? say('students')}
      columns={columns}
      data={rows}
      config={{
        showTitle: true,
        showSearch: !only,
        showPagination: true,
        searchPlaceholder: say('findStudent'),
        filterByText: only ? undefined : say('status'),
      }}
      onRowClick={(row) => onShow({ assignment: assignment.id, student: (row as StudentRow).id })}
    />
  );
}
