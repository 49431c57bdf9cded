import { dayFrom } from '../../../library/courses.ts';

interface Professor {
  id: string;
  firstName: string;
  lastName: string;
}

interface SchoolClass {
  code: string;
  title: string;
  /** The study-video course that goes with it. */
  channel: string;
  sections: { id: string; professor: Professor; days: string; start: string; end: string; isbn?: string }[];
}

export interface School {
  id: string;
  name: string;
  shortName: string;
  classes: SchoolClass[];
}

const lindqvist = { id: 'prof-lindqvist', firstName: 'Jonas', lastName: 'Lindqvist' };
const nakamura = { id: 'prof-nakamura', firstName: 'Aiko', lastName: 'Nakamura' };
const obrien = { id: 'prof-obrien', firstName: 'Declan', lastName: "O'Brien" };
const adeyemi = { id: 'prof-adeyemi', firstName: 'Ruth', lastName: 'Adeyemi' };
const virtanen = { id: 'prof-virtanen', firstName: 'Hanna', lastName: 'Virtanen' };

export const WAVES_ISBN = '9780000001101';

export const SCHOOLS: School[] = [
  {
    id: 'northfield',
    name: 'Northfield College',
    shortName: 'Northfield',
    classes: [
      {
        code: 'PHYS 110',
        title: 'Waves and Sound',
        channel: 'physics',
        sections: [
          {
            id: 'phys-110-a',
            professor: lindqvist,
            days: 'MWF',
            start: '09:05',
            end: '09:55',
            isbn: WAVES_ISBN,
          },
          {
            id: 'phys-110-b',
            professor: nakamura,
            days: 'TTh',
            start: '13:30',
            end: '14:45',
            isbn: WAVES_ISBN,
          },
        ],
      },
      {
        code: 'PHYS 210',
        title: 'Light and Matter',
        channel: 'physics',
        sections: [{ id: 'phys-210-a', professor: obrien, days: 'MW', start: '11:00', end: '12:15' }],
      },
      {
        code: 'STAT 101',
        title: 'Reading Numbers',
        channel: 'statistics',
        sections: [{ id: 'stat-101-a', professor: adeyemi, days: 'TTh', start: '10:00', end: '11:15' }],
      },
      {
        code: 'CHEM 105',
        title: 'Everyday Chemistry',
        channel: 'chemistry',
        sections: [{ id: 'chem-105-a', professor: virtanen, days: 'MWF', start: '14:00', end: '14:50' }],
      },
    ],
  },
  {
    id: 'harbor-state',
    name: 'Harbor State University',
    shortName: 'Harbor State',
    classes: [
      {
        code: 'PHY 1200',
        title: 'Vibrations and Waves',
        channel: 'physics',
        sections: [{ id: 'phy-1200-1', professor: obrien, days: 'TTh', start: '08:30', end: '09:45' }],
      },
    ],
  },
  { id: 'ridgeview', name: 'Ridgeview Community College', shortName: 'Ridgeview', classes: [] },
];

/** The classes of a school that go with a study-video course, as the section manager tells them. */
export function listSchoolCourses(schoolId: string, channel: string, now = new Date()) {
  const classes = SCHOOLS.find(({ id }) => id === schoolId)?.classes ?? [];
  return classes
    .filter((one) => one.channel === channel)
    .map(({ title, code, sections }) => ({
      name: title,
      code,
      sections: sections.map(({ id, professor, days, start, end, isbn }) => ({
        id,
        professor: { id: professor.id, name: `${professor.firstName} ${professor.lastName}` },
        meetingTime: `${days} ${start}-${end}`,
        ...termOf(now),
        textbookISBN: isbn,
      })),
    }));
}

/** The running term, which is that of the sample courses. */
export function termOf(now: Date) {
  return { termStartDate: dayFrom(now, -40).slice(0, 10), termEndDate: dayFrom(now, 120).slice(0, 10) };
}
