import { dueAt, listPages } from '@velmora/assignments/classes';
import { EmptyStateCard } from '@velmora/assignments/foundation';
import { AssignmentProgressCardContainer } from '@velmora/assignments/insights';
import { useIntl } from 'react-intl';

import { type AnsweredQuestion, studyAnswers } from '../classInsights.ts';
import { countStudent, type Progress, toPercent } from '../classProgress.ts';
import { listSections } from '../coveredSections.ts';
import { toSectionAddress, useBookNavigate } from '../sectionAddress.ts';
import type { ClassTabProps } from '../tabs.table.ts';
import { describeStatus } from './assignmentFacts.ts';
import { CardGrid } from './CardGrid.tsx';
import { useText } from './texts/index.ts';

const PARTS = [
  { state: 'right', text: 'rightAtFirst', status: 'great' },
  { state: 'later', text: 'rightLater', status: 'gettingthere' },
  { state: 'wrong', text: 'notYetRight', status: 'needsreview' },
] as const;

/** What a student has to do. A card opens the book at the first question without a right answer, or where to read. */
export function OwnAssignmentsTab({ room: { book }, facts }: ClassTabProps) {
  const say = useText();
  const { locale } = useIntl();
  const navigate = useBookNavigate(book);
  const own = facts.students[0]?.id ?? '';
  if (facts.assignments.length === 0) {
    return (
      <EmptyStateCard
        iconName="ClipboardFileIcon"
        title={say('noAssignmentsTitle')}
        description={say('noAssignments')}
      />
    );
  }
  // What is still to do comes first.
  const assignments = facts.assignments
    .map((assignment) => ({ assignment, progress: countStudent(own, facts, [assignment]) }))
    .toSorted((one, other) => Number(isDone(one.progress)) - Number(isDone(other.progress)));
  return (
    <CardGrid>
      {assignments.map(({ assignment, progress }) => {
        const answers = studyAnswers(own, assignment, facts);
        const { answered, assigned } = progress;
        const state = describeStatus(progress, assignment, facts);
        const parts = PARTS.map(({ state: wanted, text, status: id }) => ({
          label: say(text),
          id,
          value: answers.filter((one) => one.state === wanted).length,
        }));
        const find = (wanted: AnsweredQuestion['state']) => answers.find((one) => one.state === wanted);
        const next = find('open') ?? find('wrong') ?? answers[0];
        const [firstPage = ''] = listPages(assignment, facts.contents);
        return (
          <AssignmentProgressCardContainer
            key={assignment.id}
            locale={locale}
            theme="light"
            title={assignment.title}
            sections={{ label: say('sections'), sections: listSections(assignment, facts.contents) }}
            status={{ id: state.id, label: say(state.text) }}
            segments={parts.map((part) => ({ ...part, value: toPercent(part.value, assigned) }))}
            tooltipSegments={parts}
            progressBarButtonTooltip={say('progressOf', { title: assignment.title })}
            footer={{
              badge: say('due', { date: dueAt(assignment) }),
              rightText: assigned > 0 ? say('questionsAnswered', { answered, total: assigned }) : '',
            }}
            onCardClick={() =>
              void navigate(toSectionAddress(book, next?.question.pageId ?? firstPage, next && assignment.id))
            }
          />
        );
      })}
    </CardGrid>
  );
}

function isDone({ status }: Progress): boolean {
  return status === 'completed';
}
