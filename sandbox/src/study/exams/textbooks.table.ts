import { WAVES_ISBN } from '../syllabus/schools.table.ts';

interface Textbook {
  channel: string;
  isbn: string;
  /** By one of the two ids an exam names its book. */
  alternateId?: string;
  velmoraId?: string;
  author: string;
  title: string;
  edition: number;
  ordinalizedEdition: string;
  /** Without one, nobody has listed its contents yet. */
  tocId?: string;
  chapters?: string[];
}

/** The books that classes use, by the study-video course that goes with them. */
export const TEXTBOOKS: Textbook[] = [
  {
    channel: 'physics',
    isbn: WAVES_ISBN,
    alternateId: 'waves-1',
    author: 'Mara Lindqvist, Tomás Ferreira',
    title: 'Waves and Sound: A First Course',
    edition: 1,
    ordinalizedEdition: '1st edition',
    tocId: 'toc-waves-1',
    chapters: ['Waves', 'Sound', 'Making music'],
  },
  {
    channel: 'physics',
    isbn: '9780000002108',
    velmoraId: 'vel-physics-3',
    author: 'Declan O’Brien',
    title: 'Physics in the Open Air',
    edition: 3,
    ordinalizedEdition: '3rd edition',
    tocId: 'toc-open-air-3',
    chapters: ['Falling', 'Pushing and pulling', 'Heat', 'Waves', 'Sound', 'Light', 'Currents', 'Atoms'],
  },
  {
    channel: 'physics',
    isbn: '9780000002115',
    alternateId: 'light-2',
    author: 'Aiko Nakamura',
    title: 'Light and Matter',
    edition: 2,
    ordinalizedEdition: '2nd edition',
  },
  {
    channel: 'chemistry',
    isbn: '9780000001105',
    alternateId: 'kitchen-1',
    author: 'Emil Strand',
    title: 'The Kitchen Laboratory: Three Experiments',
    edition: 1,
    ordinalizedEdition: '1st edition',
    tocId: 'toc-kitchen-1',
    chapters: ['Acids and bases', 'Gases', 'Solutions'],
  },
  {
    channel: 'statistics',
    isbn: '9780000001106',
    alternateId: 'numbers-1',
    author: 'Ruth Adeyemi',
    title: 'Numbers in the News: A Little Statistics',
    edition: 1,
    ordinalizedEdition: '1st edition',
    tocId: 'toc-numbers-1',
    chapters: ['Averages', 'Percentages', 'Correlation'],
  },
];

/** The books of a channel as the section manager tells them. */
export function listTextbooks(channel: string | null) {
  const ofChannel = TEXTBOOKS.filter((book) => book.channel === channel);
  return ofChannel.map((book) => ({ id: book.isbn, source: 'catalogue', ...book }));
}

export function readContents(tocId: string) {
  const chapters = TEXTBOOKS.find((book) => book.tocId === tocId)?.chapters;
  return chapters?.map((title, index) => ({ id: `${tocId}-${index + 1}`, title, number: index + 1 }));
}

/** "vantrels:physics:waves-1", or the id that the maker of the books gave. */
export function findTextbook(id = ''): Textbook | undefined {
  const [, channel, ownId] = /^vantrels:([^:]*):(.*)$/.exec(id) ?? [];
  if (!ownId) return TEXTBOOKS.find(({ velmoraId }) => velmoraId === id);
  return TEXTBOOKS.find(
    (book) => book.channel === channel && [book.alternateId, book.velmoraId].includes(ownId),
  );
}
