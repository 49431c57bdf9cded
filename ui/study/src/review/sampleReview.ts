import type { TextbookRecord } from '../services/examRecord.ts';
import type { SyllabusExtraction } from '../syllabus/extraction.ts';

/** What the services would tell, for states and tests. */
export const SAMPLE_BOOKS: TextbookRecord[] = [
  {
    isbn: '1',
    tocId: 't1',
    alternateId: 'waves',
    author: 'Lindqvist',
    ordinalizedEdition: '1st edition',
    title: 'Waves',
  },
  { isbn: '2', alternateId: 'light', author: 'Nakamura', ordinalizedEdition: '2nd edition', title: 'Light' },
];

export const SAMPLE_TOC = {
  details: { id: 't1' },
  chapters: [
    { id: 'c0', title: 'Preface' },
    { id: 'c1', title: 'Waves', number: 1 },
    { id: 'c2', title: 'Sound', number: 2 },
  ],
};

export const SAMPLE_SYLLABUS: SyllabusExtraction = {
  enrollmentData: {
    activeStep: 2,
    school: { id: 's1', name: 'Northfield College', shortName: 'Northfield' },
    section: { professor: { id: 'p1', name: 'Jonas Lindqvist' }, meetingTime: 'MWF 9:05 am' },
    textbookISBN: '1',
  },
  exams: [
    { id: 'e1', name: 'Exam 1', date: '2027-03-09', chaptersNumbers: [1] },
    { id: 'e2', name: 'Final exam', date: '2027-04-20', chaptersNumbers: [1, 2, 9] },
  ],
};
