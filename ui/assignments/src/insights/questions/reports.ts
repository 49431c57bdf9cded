/** Why a question is reported. */
export interface ReportReason {
  id: string;
  label: string;
  /** What is reported. */
  value: string;
}

/** What students have reported of a question. */
export interface ReviewData {
  question: { id: string };
  totalStudentReports?: number | string;
  /** How many gave a reason, by the reason's key, such as "notRelevant". */
  reportBreakdown?: Readonly<Record<string, number>>;
  studentComments?: readonly string[];
  /** Fields for the report, which win over its own. */
  feedbackSubmit?: object;
}

export interface QuestionReport {
  questionId: string;
  comments: string;
  /** Spelt so by the service. */
  reasonForDisLike: string[];
}

export interface ReportDraft {
  /** Ids in the order in which they were checked. */
  reasons: readonly string[];
  comment: string;
}

export function makeReport(
  { reasons, comment }: ReportDraft,
  { question, feedbackSubmit }: ReviewData,
  known: readonly ReportReason[],
): QuestionReport {
  return {
    questionId: question.id,
    comments: comment,
    reasonForDisLike: reasons.map((id) => known.find((reason) => reason.id === id)?.value ?? id),
    ...feedbackSubmit,
  };
}

export function hasReports({ totalStudentReports, reportBreakdown = {}, studentComments = [] }: ReviewData) {
  const counts = [totalStudentReports, ...Object.values(reportBreakdown)];
  return studentComments.length > 0 || counts.some((count) => Number(count) > 0);
}

/** The key "notRelevant" reads "Not relevant" where no reason has it. */
export function labelOfReason(key: string, known: readonly ReportReason[]): string {
  const words = key.replace(/[A-Z]/g, ' $&').toLowerCase().trim();
  return known.find(({ id }) => id === key)?.label ?? words.charAt(0).toUpperCase() + words.slice(1);
}
