import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';

import { countDaysTo, readDay, writeDay } from '../plan/days.ts';
import { arrangeExams } from './arrangeExams.ts';
import { buildExtractionFromSection } from './classmateSyllabus.ts';

afterEach(() => vi.unstubAllEnvs());

describe.each(['Pacific/Auckland', 'America/Los_Angeles', 'UTC'])('in %s', (zone) => {
  beforeEach(() => void vi.stubEnv('TZ', zone));

  test('a day is the same when it is read, counted and written', () => {
    expect(writeDay(readDay('2027-03-09'))).toBe('2027-03-09');
    const evening = new Date(2027, 2, 8, 23, 50);
    expect(['2027-03-07', '2027-03-08', '2027-03-09', ''].map((day) => countDaysTo(day, evening))).toEqual([
      -1,
      0,
      1,
      undefined,
    ]);
  });

  test('days count the same when the clocks change', () => {
    for (const month of [2, 3, 8, 9, 10]) {
      const days = Array.from({ length: 30 }, (_, day) => writeDay(new Date(2027, month, 1 + day)));
      const now = new Date(2027, month, 1, 0, 5);
      expect(days.map((day) => countDaysTo(day, now))).toEqual(days.map((_, index) => index));
    }
  });
});

test('exams of today are still to come, and equal days keep their order', () => {
  const exam = (id: string, date: string) => ({ id, name: id, date, chapters: [] });
  const exams = [
    exam('late', '2027-05-01'),
    exam('today', '2027-03-08'),
    exam('old', '2026-10-01'),
    exam('yesterday', '2027-03-07'),
    exam('as late', '2027-05-01'),
    exam('as old', '2026-10-01'),
  ];
  const { upcoming, previous } = arrangeExams(exams, new Date(2027, 2, 8, 12));
  expect(upcoming.map(({ id }) => id)).toEqual(['today', 'late', 'as late']);
  expect(previous.map(({ id }) => id)).toEqual(['yesterday', 'old', 'as old']);
});

test('a class of the course platform becomes a plan to confirm', () => {
  const { enrollmentData, exams } = buildExtractionFromSection({
    alternateId: 'sec',
    meetingDays: 'MWF',
    startTime: '2027-01-04T13:05:00',
    endTime: null,
    Professor: { alternateId: 'p', firstName: 'John', lastName: 'Smith' },
    Textbook: { isbn: '' },
    SectionDate: [
      { examId: 'a', date: '2027-03-09', chapters_seq: '1,2' },
      { examId: 'gone', date: '2027-04-09' },
    ],
    Exam: [{ id: 'a', name: 'Midterm' }],
  });
  expect(enrollmentData).toMatchObject({
    activeStep: 5,
    finished: true,
    section: {
      id: 'sec',
      meetingTime: 'MWF 01:05 pm ',
      professor: { id: 'p', name: 'Prof. John Smith' },
    },
  });
  expect([enrollmentData?.school, enrollmentData?.course, enrollmentData?.textbookISBN]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  expect(exams.map(({ name, chapters }) => [name, ...chapters.map(({ number }) => number)])).toEqual([
    ['Midterm', '1', '2'],
    ['-'],
  ]);
});
