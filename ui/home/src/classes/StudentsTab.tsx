import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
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
import { useMemo, useState } from 'react';
import { useIntl } from 'react-intl';

import { countStudent, type Progress } from './classProgress.ts';
import { InviteDialog } from './head/InviteDialog.tsx';
import { TemporaryAccess } from './head/TemporaryAccess.tsx';
import { initialsOf } from './initialsOf.ts';
import { StudentCard } from './insights/StudentCard.tsx';
import { ReviewTopics } from './ReviewTopics.tsx';
import type { ClassTabProps } from './tabs.table.ts';
import { useText } from './texts/index.ts';

interface StudentRow extends Omit<Student, 'status'>, Progress {
  statusText: string;
}

/** Who takes the course, and how far each of them is. */
export function StudentsTab({ room, facts }: ClassTabProps) {
  const say = useText();
  const [chosenId, setChosenId] = useState<string>();
  const [isInviting, setIsInviting] = useState(false);
  const chosen = facts.students.find(({ id }) => id === chosenId);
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

  const invite = { text: say('invite'), onClick: () => setIsInviting(true) };
  const invitation = (
    <InviteDialog open={isInviting} onClose={() => setIsInviting(false)} courseId={room.book.course_id} />
  );
  if (rows.length === 0) {
    return (
      <>
        <EmptyStateCard
          iconName="ManageRosterIcon"
          title={say('noStudentsTitle')}
          description={say('noStudents')}
          showActions
          inviteStudentsCTA={invite}
        />
        {invitation}
      </>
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
    <Box sx={{ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: 2 }}>
      <TemporaryAccess room={room} />
      <Button variant="outlined" onClick={invite.onClick} sx={{ justifySelf: 'end' }}>
        {invite.text}
      </Button>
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
        onRowClick={(row) => setChosenId((row as StudentRow).id)}
      />
      {chosen && <StudentCard room={room} student={chosen} onClose={() => setChosenId(undefined)} />}
      {invitation}
    </Box>
  );
}
