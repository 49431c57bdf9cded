const ACCEPTED = [
  { type: 'application/pdf', extension: '.pdf' },
  {
    type: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
    extension: '.docx',
  },
];

/** Ten megabytes. */
const MOST_BYTES = 10_485_760;

/** For the file chooser. */
export const ACCEPTED_FILES = ACCEPTED.flatMap(({ type, extension }) => [type, extension]).join(',');

/** The syllabus among files that were chosen at once; nothing when one of them is none. */
export function chooseSyllabus(files: readonly File[]): File | undefined {
  const [file] = files;
  return files.length === 1 && file && isAccepted(file) && file.size <= MOST_BYTES ? file : undefined;
}

/** Not every system knows the type of a DOCX file. */
function isAccepted({ name, type }: File): boolean {
  return ACCEPTED.some(
    (kind) => kind.type === type || (!type && name.toLowerCase().endsWith(kind.extension)),
  );
}
