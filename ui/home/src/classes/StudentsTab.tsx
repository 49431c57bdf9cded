import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import { EmptyStateCard, type TableColumn, TabularContainer } from '@velmora/assignments/foundation';
import { useEffect, useMemo, useRef, useState } from 'react';
import { useIntl } from 'react-intl';

import { countStudent, exemptionOf } from './classProgress.ts';
import { InviteDialog } from './head/InviteDialog.tsx';
import { TemporaryAccess } from './head/TemporaryAccess.tsx';
import { StudentCard } from './insights/StudentCard.tsx';
import { useText as useInsightText } from './insights/texts/index.ts';
import { ReviewTopics } from './ReviewTopics.tsx';
import { listStudentColumns, type StudentRow } from './studentColumns.tsx';
import type { ClassTabProps } from './tabs.table.ts';
import { useText } from './texts/index.ts';

/** Who takes the course, and how far each of them is. */
export function StudentsTab({ room, facts }: ClassTabProps) {
  const say = useText();
  const sayInsight = useInsightText();
  const [chosenId, setChosenId] = useState<string>();
  const [isInviting, setIsInviting] = useState(false);
  const chosen = facts.students.find(({ id }) => id === chosenId);
  const table = useRef<HTMLDivElement>(null);
  const known = useRef(facts.students.length);
  useEffect(() => {
    // The row of whoever was taken out has gone: the keys go on with the others.
    const hasLeft = facts.students.length < known.current;
    known.current = facts.students.length;
    if (hasLeft && document.activeElement === document.body) table.current?.focus({ preventScroll: true });
  }, [facts.students.length]);
  const { locale } = useIntl();
  const rows: StudentRow[] = useMemo(() => {
    const texts = {
      notstarted: say('notStarted'),
      inprogress: say('inProgress'),
      completed: say('completed'),
    };
    return facts.students.map((student) => {
      const progress = countStudent(student.id, facts);
      const exemption = exemptionOf(student);
      if (!exemption) return { ...student, ...progress, statusText: texts[progress.status] };
      const statusText = sayInsight(exemption === 'ta' ? 'role-ta' : exemption);
      return { ...student, ...progress, status: exemption, statusText };
    });
  }, [facts, say, sayInsight]);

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
  const { student, ...figures } = listStudentColumns({
    student: say('student'),
    status: say('status'),
    progress: say('progress'),
    firstTry: say('firstTry'),
  });
  const review: TableColumn<StudentRow> = {
    title: say('topics'),
    render: ({ topics }) => <ReviewTopics topics={topics} />,
  };
  const columns = hasAssignments ? [student, ...Object.values(figures), review] : [student];
  return (
    <Box sx={{ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: 2 }}>
      <TemporaryAccess room={room} />
      <Button variant="outlined" onClick={invite.onClick} sx={{ justifySelf: 'end' }}>
        {invite.text}
      </Button>
      <div ref={table} tabIndex={-1} style={{ outline: 'none' }}>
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
      </div>
      {chosen && (
        <StudentCard
          room={room}
          student={chosen}
          // Whoever has gone on to another one meanwhile stays there.
          onClose={() => setChosenId((id) => (id === chosen.id ? undefined : id))}
        />
      )}
      {invitation}
    </Box>
  );
}
