import { getStore } from '@velmora/framework/stores';
import type { CourseEntry } from '@velmora/pipeline/downloads';

import { withoutOthers } from '../classProgress.ts';
import { isClassOfInstructor, openClassRoom } from '../ClassRoom.ts';

type FactText = 'section' | 'students' | 'begins' | 'ends' | 'day';

/** What is known of a course besides its name. To be called by an observer. */
export function listFacts(
  entry: CourseEntry,
  say: (id: FactText, values?: { date: Date }) => string,
): { label: string; info: string }[] {
  const { sectionTitle, course_start_date: start, course_end_date: end } = entry;
  const day = (date: unknown) => (typeof date === 'string' ? say('day', { date: new Date(date) }) : '');
  return [
    { label: say('section'), info: typeof sectionTitle === 'string' ? sectionTitle : '' },
    {
      label: say('students'),
      info: isClassOfInstructor(entry) ? String(countStudents(entry)) : '',
    },
    { label: say('begins'), info: day(start) },
    { label: say('ends'), info: day(end) },
  ].filter(({ info }) => info);
}

/** The class itself knows best; the shelf tells a number until it has loaded. */
function countStudents(entry: CourseEntry): number | string {
  const { facts } = openClassRoom(entry, getStore('user')?.id ?? '');
  const { registrationCounts: known } = entry;
  if (facts) return withoutOthers(facts).students.length;
  return typeof known === 'number' ? known : '';
}
