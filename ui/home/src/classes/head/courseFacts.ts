import { parseCourseDay } from '@velmora/assignments/foundation';
import { getStore } from '@velmora/framework/stores';
import type { CourseEntry } from '@velmora/pipeline/downloads';

import { withoutOthers } from '../classProgress.ts';
import { isClassOfInstructor, openClassRoom } from '../ClassRoom.ts';
import { courseDatesOf } from '../courseDates.ts';

type FactText = 'section' | 'students' | 'begins' | 'ends' | 'day';

/** What is known of a course besides its name. To be called by an observer. */
export function listFacts(
  entry: CourseEntry,
  say: (id: FactText, values?: { date: Date }) => string,
): { label: string; info: string }[] {
  const { sectionTitle } = entry;
  const { courseStartDate, courseEndDate } = courseDatesOf(entry);
  const day = (text?: string) => {
    const date = parseCourseDay(text);
    return date ? say('day', { date }) : '';
  };
  return [
    { label: say('section'), info: typeof sectionTitle === 'string' ? sectionTitle : '' },
    {
      label: say('students'),
      info: isClassOfInstructor(entry) ? String(countStudents(entry)) : '',
    },
    { label: say('begins'), info: day(courseStartDate) },
    { label: say('ends'), info: day(courseEndDate) },
  ].filter(({ info }) => info);
}

/** The class itself knows best; the shelf tells a number until it has loaded. */
function countStudents(entry: CourseEntry): number | string {
  const { facts } = openClassRoom(entry, getStore('user')?.id ?? '');
  const { registrationCounts: known } = entry;
  if (facts) return withoutOthers(facts).students.length;
  return typeof known === 'number' ? known : '';
}
