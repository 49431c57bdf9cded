import type { AssignmentItem } from '@velmora/assignments/authoring';
import type { ClassFacts } from '@velmora/assignments/classes';

import { countStandings } from '../classInsights.ts';
import { countAssignment, type ProgressStatus, toPercent, withoutOthers } from '../classProgress.ts';
import { listSections } from '../coveredSections.ts';

/** The assignments as a list shows them, with how many students are how far. */
export function listItems(all: ClassFacts, texts: Record<ProgressStatus, string>): AssignmentItem[] {
  const facts = withoutOthers(all);
  const { assignments, contents, students } = facts;
  return assignments.map((assignment) => {
    const { id, title, date, time } = assignment;
    const { topics } = countAssignment(assignment, facts);
    const { onTime, late, inProgress, notStarted } = countStandings(assignment, facts);
    const counts: [ProgressStatus, number][] = [
      ['completed', onTime + late],
      ['inprogress', inProgress],
      ['notstarted', notStarted],
    ];
    const segments = counts.map(([status, count]) => ({
      id: status,
      type: status,
      label: texts[status],
      value: count,
    }));
    return {
      id,
      title,
      date,
      time,
      sections: listSections(assignment, contents),
      topics: topics.slice(0, 2),
      progressTooltipSegments: segments,
      progressSegments: segments
        .filter((segment) => segment.id !== 'notstarted')
        .map((segment) => ({ ...segment, value: toPercent(segment.value, students.length) })),
    };
  });
}
