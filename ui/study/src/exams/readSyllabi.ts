import type { ReadSyllabus } from '../syllabus/UploadSyllabusProvider.tsx';

/**
 * What was read in syllabi and waits to be looked through, by user and course. Reading takes its time, and whoever
 * has uploaded one may open a book meanwhile.
 */
const waiting = new Map<string, ReadSyllabus>();
const news = new EventTarget();

export const readSyllabi = {
  find: (key: string): ReadSyllabus | undefined => waiting.get(key),
  keep(key: string, syllabus: ReadSyllabus): void {
    waiting.set(key, syllabus);
    news.dispatchEvent(new Event(key));
  },
  forget: (key: string): boolean => waiting.delete(key),
  /** Calls back when one has been read; gives the way to end that. */
  follow(key: string, hear: () => void): () => void {
    news.addEventListener(key, hear);
    return () => news.removeEventListener(key, hear);
  },
};
