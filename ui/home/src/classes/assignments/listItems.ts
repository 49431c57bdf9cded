import type { AssignmentItem } from '@velmora/assignments/authoring';
import type { ClassFacts } from '@velmora/assignments/classes';

import { countAssignment, type ProgressStatus } from '../classProgress.ts';
import { listSections } from '../coveredSections.ts';

/** The assignments as a list shows them, with how many students are how far. */
export function listItems(facts: ClassFacts, texts: Record<ProgressStatus, string>): AssignmentItem[] {
  const { assignments, attempts, contents, students } = facts;
  return assignments.map((assignment) => {
    const { id, title, date, time } = assignment;
    const { finished, topics } = countAssignment(assignment, facts);
    const begun = new Set(
      attempts.filter(({ assignmentId }) => assignmentId === id).map(({ studentId }) => studentId),
    ).size;
    const counts: [ProgressStatus, number][] = [
      ['completed', finished],
      ['inprogress', begun - finished],
      ['notstarted', students.length - begun],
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
        .map((segment) => ({
          ...segment,
          value: Math.round((100 * segment.value) / (students.length || 1)),
        })),
    };
  });
}
