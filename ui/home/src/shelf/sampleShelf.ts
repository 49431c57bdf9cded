import type { BookDownload, CourseEntry } from '@velmora/pipeline/downloads';

type SampleBook = Partial<CourseEntry> & { id: string };

/** A shelf entry for tests and drawings. */
export function sampleBook(members: SampleBook): CourseEntry {
  return {
    title: `Book ${members.id}`,
    author: 'Ines Halloran',
    isArchived: false,
    showAudio: false,
    showBookmark: true,
    showFlashcard: true,
    showArchive: true,
    showUnArchive: false,
    product_entitlements: { start_date: `2026-0${members.id}-01`, expired: false },
    ...members,
  };
}

const PHYSICS = {
  course_id: 'phys-110',
  courseName: 'Physics 110: Waves and Sound',
  sectionTitle: 'Section A',
};

/** One book in each state. */
export const SAMPLE_BOOKS: CourseEntry[] = [
  sampleBook({ id: '9', title: 'Waves and Sound: A First Course', ...PHYSICS }),
  sampleBook({ id: '8', title: 'Measuring Things', ...PHYSICS }),
  sampleBook({ id: '7', title: 'Tides', ...PHYSICS }),
  sampleBook({ id: '6', title: 'Optics', ...PHYSICS }),
  sampleBook({ id: '5', title: 'The Night Sky: A First Guide' }),
  sampleBook({ id: '4', title: 'A Kitchen Laboratory' }),
  sampleBook({
    id: '3',
    title: 'Numbers That Lie',
    product_entitlements: { end_date: '2026-06-12T12:00:00', expired: true },
  }),
  sampleBook({ id: '2', title: 'One Tree, Four Seasons', isArchived: true }),
];

export const SAMPLE_DOWNLOADS = new Map<string, BookDownload>(
  [
    { id: '9', stage: 'downloading', percent: 42 } as const,
    { id: '8', stage: 'waiting' } as const,
    { id: '7', stage: 'extracting' } as const,
    { id: '6', stage: 'failed', failure: 'storage' } as const,
    { id: '5', stage: 'ready' } as const,
  ].map((download) => [download.id, download]),
);
