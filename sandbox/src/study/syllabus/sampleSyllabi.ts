import { ZipFile } from 'yazl';

import { type SheetLine, writePdf } from '../../../library/build/pdf.ts';
import { escapeMarkup } from '../../../library/index.ts';
import { WAVES_ISBN } from './schools.table.ts';

const heading = (text: string): SheetLine => ({ text, isHeading: true });
const lines = (...texts: string[]): SheetLine[] => texts.map((text) => ({ text }));

interface Plan {
  name: string;
  day?: number;
  chapters: string;
}

/** Days from today, so that a syllabus is of use whenever it is saved. */
const SCHEDULE: Plan[] = [
  { name: 'Reading: A rope and a clock', day: 3, chapters: 'chapter 1' },
  { name: 'Exam 1', day: 9, chapters: 'chapter 1' },
  { name: 'Homework 2: The distance of a storm', day: 23, chapters: 'chapter 2' },
  { name: 'Midterm exam', day: 37, chapters: 'chapters 1-2' },
  { name: 'Project: An instrument of your own', day: 58, chapters: 'chapter 3' },
  { name: 'Final exam', day: 72, chapters: 'chapters 1-3' },
];

const WITHOUT_EXAMS = SCHEDULE.filter(({ name }) => !/exam/i.test(name));

/** Reading as syllabi have it: without a day, of a chapter that the book lacks, and twice. */
const READING: Plan[] = [
  { name: 'Reading 1: Waves on a rope', day: 5, chapters: 'chapter 1' },
  { name: 'Reading 2: What sound is', chapters: 'chapter 2' },
  { name: 'Reading 3: Light', day: 33, chapters: 'chapter 9' },
  { name: 'Reading 4: Back to the rope', day: 40, chapters: 'chapter 1' },
  { name: 'Reading 5: From rope to music', day: 47, chapters: 'chapters 1 and 3' },
  { name: 'Final exam', day: 72, chapters: 'chapters 1-3' },
];

const WHEN = new Intl.DateTimeFormat('en-US', { dateStyle: 'full' });

/** The syllabus of the sample course on waves. */
function writeCourse(now: Date, schedule: Plan[] = SCHEDULE): SheetLine[] {
  const entries = schedule.map(({ name, day, chapters }) => {
    if (day === undefined) return `${name}: ${chapters}`;
    return `${name}: ${WHEN.format(findSchoolDay(now, day))}, ${chapters}`;
  });
  return [
    heading('PHYS 110: Waves and Sound'),
    ...lines('Northfield College', 'Professor Jonas Lindqvist', 'Meets MWF 9:05 am to 9:55 am'),
    heading('Textbook'),
    ...lines(`Waves and Sound: A First Course, ISBN ${WAVES_ISBN}`),
    heading('Schedule'),
    ...lines(...entries),
    heading('Grading'),
    ...lines(
      'Half of the grade comes from what you do in the laboratory, half from what you write about it.',
    ),
  ];
}

/** What would fall on a weekend is on the Monday after it. */
function findSchoolDay(now: Date, offset: number): Date {
  const date = new Date(now.getFullYear(), now.getMonth(), now.getDate() + offset);
  const toMonday = { 6: 2, 0: 1 }[date.getDay()] ?? 0;
  date.setDate(date.getDate() + toMonday);
  return date;
}

/** By file name, as the textbook's resources list them. */
export const SAMPLE_SYLLABI: Record<string, (now: Date) => Promise<Buffer>> = {
  'phys-110-syllabus.pdf': async (now) => writePdf(writeCourse(now)),
  'phys-110-syllabus.docx': (now) => writeDocx(writeCourse(now)),
  'phys-110-without-exams.pdf': async (now) => writePdf(writeCourse(now, WITHOUT_EXAMS)),
  'phys-110-reading.pdf': async (now) => writePdf(writeCourse(now, READING)),
  'phys-110-scanned.pdf': async (now) => writePdf(writeCourse(now), { isScan: true }),
};

const WORDS = 'http://schemas.openxmlformats.org/wordprocessingml/2006/main';
const PACKAGE = 'http://schemas.openxmlformats.org/package/2006';
const DOCUMENT = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships/officeDocument';
const DOCUMENT_TYPE = 'application/vnd.openxmlformats-officedocument.wordprocessingml.document.main+xml';

async function writeDocx(sheet: SheetLine[]): Promise<Buffer> {
  const paragraphs = sheet.map(({ text, isHeading }) => {
    const style = isHeading ? '<w:rPr><w:b/><w:sz w:val="32"/></w:rPr>' : '';
    return `<w:p><w:r>${style}<w:t xml:space="preserve">${escapeMarkup(text)}</w:t></w:r></w:p>`;
  });
  const files = {
    '[Content_Types].xml': `<Types xmlns="${PACKAGE}/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Override PartName="/word/document.xml" ContentType="${DOCUMENT_TYPE}"/></Types>`,
    '_rels/.rels': `<Relationships xmlns="${PACKAGE}/relationships"><Relationship Id="r1" Type="${DOCUMENT}" Target="word/document.xml"/></Relationships>`,
    'word/document.xml': `<w:document xmlns:w="${WORDS}"><w:body>${paragraphs.join('')}</w:body></w:document>`,
  };
  const archive = new ZipFile();
  for (const [name, content] of Object.entries(files)) {
    archive.addBuffer(Buffer.from(`<?xml version="1.0" encoding="UTF-8"?>${content}`), name);
  }
  archive.end();
  const chunks: Buffer[] = [];
  for await (const chunk of archive.outputStream) chunks.push(chunk as Buffer);
  return Buffer.concat(chunks);
}
