export interface ChapterOption {
  id: string;
  title: string;
  number: number | string;
}

/** One exam of a student. */
export interface ExamRecord {
  /** Absent on an exam that was never saved. */
  id?: string;
  /** A second id, by which the section manager knows some exams. */
  alternateId?: string;
  name: string;
  /** "2026-03-09": a day without a time. */
  date: string;
  chapters: readonly ChapterOption[];
  /** Course of the course platform; empty for none. */
  orvix_course_id?: string;
  /** Some services write null for none. */
  textbookId?: string | null;
  /** The numbers of the chapters, joined by commas. */
  chapters_seq?: string;
}

/** A textbook as the section manager lists it; what else it holds goes back as it came. */
export interface TextbookRecord {
  id?: string;
  velmoraId?: string;
  alternateId?: string;
  isbn?: string;
  tocId?: string;
  source?: string;
  author?: string;
  title?: string;
  edition?: number;
  /** "2nd edition" */
  ordinalizedEdition?: string;
  [member: string]: unknown;
}

/** By which exams name their textbook: together with the study-video course that goes with it. */
export function toTextbookId(channelId = '', { alternateId, velmoraId }: TextbookRecord): string {
  return `vantrels:${channelId}:${alternateId || velmoraId || ''}`;
}
