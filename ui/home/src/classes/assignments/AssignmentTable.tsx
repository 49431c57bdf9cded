import type { ClassAssignment, ClassFacts } from '@velmora/assignments/classes';
import {
  BadgeTemplate,
  coverageDuplicationUtils,
  DateTemplate,
  dateTimeUtils,
  EmptyStateCard,
  ProgressTemplate,
  type TableColumn,
  TabularContainer,
  TextChipTemplate,
} from '@velmora/assignments/foundation';
import { useMemo } from 'react';
import { useIntl } from 'react-intl';

import { type AssignmentProgress, countAssignment } from '../classProgress.ts';
import { ReviewTopics } from '../ReviewTopics.tsx';
import type { ClassTabProps } from '../tabs.table.ts';
import { useText } from '../texts/index.ts';

interface AssignmentRow extends AssignmentProgress {
  id: string;
  title: string;
  sections: string[];
  /** When it is due on clocks here: "yyyy-MM-ddTHH:mm". */
  due: string;
  students: number;
  statusText: string;
  statusColor: string;
}

/** The assignments of a class, and how it is doing with them. */
export function AssignmentTable({ facts }: Pick<ClassTabProps, 'facts'>) {
  const say = useText();
  const { locale } = useIntl();
  const rows = useMemo(() => {
    const texts = {
      notstarted: say('notStarted'),
      inprogress: say('inProgress'),
      completed: say('completed'),
      pastDue: say('pastDue'),
    };
    return facts.assignments.map((assignment) => toRow(assignment, facts, texts));
  }, [facts, say]);

  if (rows.length === 0) {
    return (
      <EmptyStateCard
        iconName="ClipboardFileIcon"
        title={say('noAssignmentsTitle')}
        description={say('noAssignments')}
      />
    );
  }
  const columns: TableColumn<AssignmentRow>[] = [
    {
      title: say('assignment'),
      field: 'title',
      primarySearch: true,
      primarySearchFields: ['title', 'sections'],
      isSortable: true,
      render: ({ id, title, sections }) => (
        <TextChipTemplate id={id} title={title} sections={sections} label={say('sections')} />
      ),
    },
    {
      title: say('due'),
      field: 'due',
      isSortable: true,
      render: ({ due }) => <DateTemplate date={due} timeZoneOptions={dateTimeUtils.buildTimeZoneOptions()} />,
    },
    {
      title: say('status'),
      field: 'statusText',
      secondarySearch: true,
      render: ({ statusText, statusColor }) => <BadgeTemplate status={statusColor} label={statusText} />,
    },
    {
      title: say('progress'),
      field: 'finishedPercent',
      isSortable: true,
      render: ({ finished, students, finishedPercent }) => (
        <ProgressTemplate attempted={finished} total={students} attemptedPercent={finishedPercent} />
      ),
    },
    { title: say('topics'), render: ({ topics }) => <ReviewTopics topics={topics} /> },
  ];
  return (
    <TabularContainer
      locale={locale}
      title={say('assignments')}
      columns={columns}
      data={rows}
      config={{
        showSearch: true,
        showPagination: true,
        searchPlaceholder: say('findAssignment'),
        filterByText: say('status'),
      }}
    />
  );
}

function toRow(
  assignment: ClassAssignment,
  facts: ClassFacts,
  texts: Record<AssignmentProgress['status'] | 'pastDue', string>,
): AssignmentRow {
  const { id, title, date, time, timeZone } = assignment;
  const local = dateTimeUtils.wallClockToBrowserLocal(date, time, timeZone) ?? {
    date,
    time: time ?? '23:59',
  };
  const due = `${local.date}T${local.time}`;
  const progress = countAssignment(assignment, facts);
  const isLate = progress.status !== 'completed' && new Date(due) < new Date();
  return {
    ...progress,
    id,
    title,
    sections: coverageDuplicationUtils.getTabularData([assignment], facts.contents)[0]!.chapters,
    due,
    students: facts.students.length,
    statusText: isLate ? texts.pastDue : texts[progress.status],
    statusColor: isLate ? 'n/a' : progress.status,
  };
}
