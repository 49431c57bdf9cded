/**
 * Makes assignments of a syllabus: `SyllabusUploadCore` takes the file and tells its reading, `checkReading` says what
 * is wrong with each entry.
 */
export { AssignmentsContainer as SyllabusUploadContainer } from '../../foundation/texts/LibraryTexts.tsx';
export { checkReading, type ReadingRow } from './checkReading.ts';
export type { ReadingEntry } from './readReading.ts';
export { SyllabusUploadCore, type SyllabusUploadTexts } from './SyllabusUploadCore.tsx';
