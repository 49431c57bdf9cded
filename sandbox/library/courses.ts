import type { Course } from '@velmora/contract';

import type { DemoRole } from './manifest.ts';

const COURSES: (Course & { course_id: string })[] = [
  {
    course_id: 'phys-110',
    course_name: 'Physics 110: Waves and Sound',
    courseCode: 'PHYS 110',
    courseTitle: 'Waves and Sound',
    sectionTitle: 'Section A',
  },
  {
    course_id: 'sci-101',
    course_name: 'Science 101: Observing Nature',
    courseCode: 'SCI 101',
    courseTitle: 'Observing Nature',
    sectionTitle: 'Evening section',
  },
];

/** The courses with these ids as the bookshelf service tells them to a demo account, running now. */
export function coursesFor(role: DemoRole, ids: readonly string[], now: Date): Course[] {
  return COURSES.filter((course) => ids.includes(course.course_id)).map((course) => ({
    ...course,
    user_role: role,
    course_created_date: dayFrom(now, -70),
    course_start_date: dayFrom(now, -40),
    course_end_date: dayFrom(now, 120),
    registrationCounts: role === 'instructor' ? 27 : 0,
    isCopyableByInstructors: role === 'instructor',
    // The course whose instructor assigns something.
    isDalvo: role === 'student' && course.course_id === 'phys-110',
    organizationId: 'northfield-college',
  }));
}

export function dayFrom(now: Date, days: number): string {
  return new Date(now.getTime() + days * 86_400_000).toISOString().slice(0, 19);
}
