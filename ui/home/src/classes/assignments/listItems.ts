import type { AssignmentItem } from '@velmora/assignments/authoring';
import type { ClassFacts } from '@velmora/assignments/classes';
import { coverageDuplicationUtils } from '@velmora/assignments/foundation';

import { countAssignment, type ProgressStatus } from '../classProgress.ts';

/** The assignments as a list shows them, with how many students are how far. */
export function listItems(facts: ClassFacts, texts: Record<ProgressStatus, string>): AssignmentItem[] {
  const { assignments, attempts, contents, students } = facts;
  const rows = coverageDuplicationUtils.getTabularData(assignments, contents);
  return assignments.map((assignment, index) => {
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
      sections: rows[index]!.chapters,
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
