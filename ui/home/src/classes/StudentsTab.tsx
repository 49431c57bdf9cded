import type { Student } from '@velmora/assignments/classes';
import {
  BadgeTemplate,
  EmptyStateCard,
  OverviewTemplate,
  ProgressTemplate,
  type TableColumn,
  TabularContainer,
  TextTemplate,
} from '@velmora/assignments/foundation';
import { useMemo } from 'react';
import { useIntl } from 'react-intl';

import { countStudent, type Progress } from './classProgress.ts';
import { ReviewTopics } from './ReviewTopics.tsx';
import type { ClassTabProps } from './tabs.table.ts';
import { useText } from './texts/index.ts';

interface StudentRow extends Omit<Student, 'status'>, Progress {
  statusText: string;
}

/** Who takes the course, and how far each of them is. */
export function StudentsTab({ facts }: Pick<ClassTabProps, 'facts'>) {
  const say = useText();
  const { locale } = useIntl();
  const rows: StudentRow[] = useMemo(() => {
    const texts = {
      notstarted: say('notStarted'),
      inprogress: say('inProgress'),
      completed: say('completed'),
    };
    return facts.students.map((student) => {
      const progress = countStudent(student.id, facts);
      return { ...student, ...progress, statusText: texts[progress.status] };
    });
  }, [facts, say]);

  if (rows.length === 0) {
    return (
      <EmptyStateCard
        iconName="ManageRosterIcon"
        title={say('noStudentsTitle')}
        description={say('noStudents')}
      />
    );
  }
  const hasAssignments = facts.assignments.length > 0;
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
  ];
  if (hasAssignments) {
    columns.push(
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
        title: say('firstTry'),
        field: 'firstTry',
        isSortable: true,
        render: ({ firstTry }) => <TextTemplate text={firstTry === null ? '–' : `${firstTry}%`} />,
      },
      { title: say('topics'), render: ({ topics }) => <ReviewTopics topics={topics} /> },
    );
  }
  return (
    <TabularContainer
      locale={locale}
      title={say('students')}
      columns={columns}
      data={rows}
      config={{
        showSearch: true,
        showPagination: true,
        searchPlaceholder: say('findStudent'),
        filterByText: hasAssignments ? say('status') : undefined,
      }}
    />
  );
}

function initialsOf(name: string): string {
  const words = name.split(/\s+/).filter(Boolean);
  return [words.at(0), words.length > 1 ? words.at(-1) : ''].map((word) => word?.charAt(0) ?? '').join('');
}
