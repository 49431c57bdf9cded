import { TabularContainer } from '@velmora/assignments/foundation';
import { useMemo } from 'react';
import { useIntl } from 'react-intl';

import { standingOf } from '../classInsights.ts';
import { countStudent } from '../classProgress.ts';
import { listStudentColumns, type StudentRow } from '../studentColumns.tsx';
import { STANDING_STATUS } from './assignmentFacts.ts';
import type { AssignmentViewProps } from './AssignmentInsights.tsx';
import { useText } from './texts/index.ts';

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
  const columns = listStudentColumns({
    student: say('student'),
    status: say('status'),
    progress: say('progress'),
    firstTry: say('rightAtFirst'),
  });
  return (
    <TabularContainer
      locale={locale}
      title={title ?? say('students')}
      columns={Object.values(columns)}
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
