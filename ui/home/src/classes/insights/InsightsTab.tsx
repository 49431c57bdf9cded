import { listQuestions } from '@velmora/assignments/classes';
import { EmptyStateCard } from '@velmora/assignments/foundation';
import { getFeatureFlags } from '@velmora/framework/environment';
import { dashboardPageContainerTracker } from '@velmora/framework/reports';
import { useEffect, useMemo, useRef } from 'react';
import { useSearchParams } from 'react-router';

import { withoutOthers } from '../classProgress.ts';
import type { ClassTabProps } from '../tabs.table.ts';
import { AssignmentInsights } from './AssignmentInsights.tsx';
import { ClassProgressCards } from './ClassProgressCards.tsx';
import { StudentInsights } from './StudentInsights.tsx';
import { useText } from './texts/index.ts';
import { TopicInsights } from './TopicInsights.tsx';

/** What an instructor looks at, from the outside in; the address names it. */
export interface InsightPlace {
  assignment?: string;
  /** A section of the book. */
  topic?: string;
  student?: string;
}

/** How a class is doing: its assignments, then one of them with its topics and students. */
export function InsightsTab({ room, facts: all }: ClassTabProps) {
  const say = useText();
  const facts = useMemo(() => withoutOthers(all), [all]);
  const [query, setQuery] = useSearchParams();
  const view = useRef<HTMLDivElement>(null);
  const [topic, studentId] = [query.get('topic'), query.get('student')];
  const assignment = facts.assignments.find(({ id }) => id === query.get('assignment'));
  const student = facts.students.find(({ id }) => id === studentId);
  const place = `${assignment?.id} ${topic} ${studentId}`;
  const isFirst = useRef(true);

  useEffect(() => {
    // What comes into view is reported; each place has pieces of its own.
    dashboardPageContainerTracker(getFeatureFlags());
    // The keys go on where the user went.
    if (!isFirst.current) {
      view.current?.focus({ preventScroll: true });
      view.current?.scrollIntoView();
    }
    isFirst.current = false;
  }, [place]);

  if (facts.assignments.length === 0) {
    return (
      <EmptyStateCard
        iconName="ClipboardFileIcon"
        title={say('noInsightsTitle')}
        description={say('noInsights')}
      />
    );
  }
  const show = (next: InsightPlace) => setQuery({ ...next });
  const draw = () => {
    if (!assignment) {
      return <ClassProgressCards facts={facts} onChoose={({ id }) => show({ assignment: id })} />;
    }
    const shown = { facts, assignment, onShow: show };
    if (student) return <StudentInsights {...shown} student={student} />;
    if (topic && listQuestions(assignment, facts).some(({ pageId }) => pageId === topic))
      return <TopicInsights {...shown} room={room} pageId={topic} />;
    return <AssignmentInsights {...shown} />;
  };
  return (
    <div ref={view} tabIndex={-1} style={{ outline: 'none', scrollMarginTop: 16 }}>
      {draw()}
    </div>
  );
}
