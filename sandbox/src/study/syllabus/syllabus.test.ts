import { expect, test } from 'vitest';

import { readSyllabus } from './readSyllabus.ts';
import { readWords } from './readWords.ts';
import { SAMPLE_SYLLABI } from './sampleSyllabi.ts';

const read = async (name: string) =>
  readSyllabus(await readWords(await SAMPLE_SYLLABI[name]!(new Date(2026, 11, 28))));

const EXAMS = [
  { title: 'Exam 1', date: '2027-01-06', chapters: [1] },
  { title: 'Midterm exam', date: '2027-02-03', chapters: [1, 2] },
  { title: 'Final exam', date: '2027-03-10', chapters: [1, 2, 3] },
];

test.each(['phys-110-syllabus.pdf', 'phys-110-syllabus.docx'])(
  'reads class and exams in %s',
  async (name) => {
    const { data } = (await read(name))!;
    expect(data).toMatchObject({
      school: { id: 'northfield' },
      course: { code: 'PHYS 110', title: 'Waves and Sound' },
      professor: [{ lastName: 'Lindqvist' }],
      lecture_time: [{ time: 'MWF 9:05 am to 9:55 am' }],
      textbook: { isbn: '9780000001101' },
    });
    const exams = data.schedule
      .filter(({ type }) => type === 'exam')
      .map(({ title, date, textbookCoverage }) => ({
        title,
        date,
        chapters: textbookCoverage.chapters.map(({ num }) => num),
      }));
    expect(exams).toEqual(EXAMS);
  },
);

test('tells a syllabus without exams from a file without words', async () => {
  const { data } = (await read('phys-110-without-exams.pdf'))!;
  expect(data.schedule.map(({ type }) => type)).toEqual(['reading', 'homework', 'project']);
  expect(await read('phys-110-scanned.pdf')).toBeNull();
  expect(await readWords(Buffer.from('nothing of the kind'))).toEqual([]);
});

test.each([
  { name: 'streams that begin', text: 'stream\n'.repeat(200_000) },
  { name: 'texts that begin', text: `stream\n${'(\\'.repeat(200_000)}\nendstream` },
  { name: 'colons', text: `stream\n(${':'.repeat(200_000)}x exam, chapters 1)\nendstream` },
])('is not held up by $name without end', async ({ text }) => {
  const start = process.cpuUsage();
  readSyllabus(await readWords(Buffer.from(`%PDF-1.7\n${text}`)));
  // In microseconds, whatever else the machine does. Read anew from each of them, the file takes a minute.
  expect(process.cpuUsage(start).user).toBeLessThan(10e6);
});

test('knows no chapters that no book has', () => {
  const syllabus = readSyllabus(['Exam 1: chapters 3, 5-7 and 12', 'Exam 2: chapters 98-9999999']);
  const chapters = syllabus?.data.schedule.map((entry) =>
    entry.textbookCoverage.chapters.map(({ num }) => num),
  );
  expect(chapters).toEqual([
    [3, 5, 6, 7, 12],
    [98, 99],
  ]);
});

test('reads entries without a day', async () => {
  const { data } = (await read('phys-110-reading.pdf'))!;
  const entries = data.schedule.map(({ title, date, textbookCoverage: { chapters } }) => [
    title,
    date,
    chapters.map(({ num }) => num),
  ]);
  expect(entries.slice(0, 2)).toEqual([
    ['Reading 1: Waves on a rope', '2027-01-04', [1]],
    ['Reading 2: What sound is', '', [2]],
  ]);
  expect(entries).toHaveLength(6);
});
