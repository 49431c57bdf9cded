import type { ClassAssignment, ClassFacts } from '@velmora/assignments/classes';
import { AssignmentProgressCardContainer } from '@velmora/assignments/insights';
import { useIntl } from 'react-intl';

import { countStandings, STANDINGS } from '../classInsights.ts';
import { countAssignment, toPercent } from '../classProgress.ts';
import { listSections } from '../coveredSections.ts';
import { describeStatus, STANDING_COLORS, STANDING_STATUS } from './assignmentFacts.ts';
import { CardGrid } from './CardGrid.tsx';
import { useText } from './texts/index.ts';
import { useDue } from './useDue.ts';

interface ClassProgressCardsProps {
  facts: ClassFacts;
  onChoose: (assignment: ClassAssignment) => void;
}

/** How far a class is with each of its assignments. */
export function ClassProgressCards({ facts, onChoose }: ClassProgressCardsProps) {
  const say = useText();
  const writeDue = useDue();
  const { locale } = useIntl();
  return (
    <CardGrid>
      {facts.assignments.map((assignment) => {
        const progress = countAssignment(assignment, facts);
        const total = facts.students.length;
        const counts = countStandings(assignment, facts);
        const begun = STANDINGS.filter((standing) => standing !== 'notStarted');
        const state = describeStatus(progress, assignment, facts);
        return (
          <AssignmentProgressCardContainer
            key={assignment.id}
            locale={locale}
            theme="light"
            title={assignment.title}
            sections={{ label: say('sections'), sections: listSections(assignment, facts.contents) }}
            status={{ id: state.id, label: say(state.text) }}
            segments={begun.map((standing) => ({
              label: say(standing),
              value: toPercent(counts[standing], total),
              color: STANDING_COLORS[standing],
            }))}
            tooltipSegments={STANDINGS.map((standing) => ({
              label: say(standing),
              value: counts[standing],
              id: STANDING_STATUS[standing],
            }))}
            progressBarButtonTooltip={say('progressOf', { title: assignment.title })}
            footer={{
              badge: writeDue(assignment),
              rightText:
                state.text === 'toRead'
                  ? ''
                  : say('studentsFinished', { finished: progress.finished, total }),
            }}
            onCardClick={() => onChoose(assignment)}
          />
        );
      })}
    </CardGrid>
  );
}
