import { SCHOOLS } from './schools.table.ts';

const KINDS = [
  { type: 'exam', words: /\b(exam|midterm|final|test)\b/i },
  { type: 'quiz', words: /\bquiz\b/i },
  { type: 'reading', words: /\bread(ing)?\b/i },
  { type: 'project', words: /\b(project|paper|presentation)\b/i },
  { type: 'homework', words: /\b(homework|worksheet|lab|assignment)\b/i },
];

const MONTHS = 'January|February|March|April|May|June|July|August|September|October|November|December';
const DATE = new RegExp(
  `(?:(?:Mon|Tues|Wednes|Thurs|Fri|Satur|Sun)day,? )?(${MONTHS}) (\\d{1,2}),? (\\d{4})`,
);

/** What the words of a syllabus say of the class, its book and its schedule; nothing when they are no syllabus. */
export function readSyllabus(lines: readonly string[]) {
  const text = lines.join('\n');
  const [, code, title] = /\b([A-Z]{3,4} \d{3,4}): (.+)/.exec(text) ?? [];
  const schedule = lines.flatMap((line) => readEntry(line) ?? []);
  if (!code && schedule.length === 0) return null;

  const school = SCHOOLS.find(({ name }) => text.includes(name));
  const [, professorName] = /\bProfessor ([^\n,]+)/.exec(text) ?? [];
  const professor = SCHOOLS.flatMap(({ classes }) => classes)
    .flatMap(({ sections }) => sections)
    .map((section) => section.professor)
    .find(({ firstName, lastName }) => `${firstName} ${lastName}` === professorName);
  const isbn = /\bISBN ([\d-]{10,17})/.exec(text)?.[1]?.replaceAll('-', '');
  return {
    validation: { isSyllabus: true },
    data: {
      school: school && { id: school.id, name: school.name, shortName: school.shortName },
      course: code ? { code, title } : undefined,
      professor: professor ? [professor] : [],
      lecture_time: [{ time: /\bMeets (.+)/.exec(text)?.[1] }],
      textbook: { isbn },
      schedule,
    },
  };
}

/** "Exam 1: Friday, March 12, 2027, chapters 1-2" */
function readEntry(line: string) {
  const found = DATE.exec(line);
  const type = KINDS.find(({ words }) => words.test(line))?.type;
  const [coverage, chapters = ''] = /\bchapters? ([\d ,–-]+(?:and \d+)?)/i.exec(line) ?? [];
  // What names neither a day nor a chapter is a sentence.
  const end = found?.[0] ?? coverage;
  if (!end || !type) return undefined;
  const [, month = '', day = '', year = ''] = found ?? [];
  const date = [year, MONTHS.split('|').indexOf(month) + 1, day]
    .map((part) => String(part).padStart(2, '0'))
    .join('-');
  return {
    type,
    title: line.slice(0, line.indexOf(end)).replace(/(?<![:,.\s])[:,.\s]+$/, ''),
    date: found ? date : '',
    textbookCoverage: { chapters: expandNumbers(chapters).map((num) => ({ num })) },
  };
}

/** No book has more. */
const CHAPTERS = Array.from({ length: 99 }, (_, index) => index + 1);

/** "1-3 and 5" is 1, 2, 3, 5. */
function expandNumbers(text: string): number[] {
  const ranges = [...text.matchAll(/(\d+)(?:\s*[–-]\s*(\d+))?/g)].map(
    ([, first, last = first]) => [Number(first), Number(last)] as const,
  );
  return CHAPTERS.filter((chapter) => ranges.some(([first, last]) => first <= chapter && chapter <= last));
}
