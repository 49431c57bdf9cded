import { useText } from '../texts/index.ts';

/** Why a question can be reported, as the service calls it. */
export const REPORT_REASONS = ['notRelevant', 'notCorrect', 'unsafe', 'somethingElse'] as const;

/** The reasons and texts of the dialog that reports a question. */
export function useReportTexts() {
  const say = useText();
  return {
    reportQuestionReasons: REPORT_REASONS.map((id) => ({ id, label: say(id), value: id })),
    textInfo: {
      reportQuestionTitle: say('reportTitle'),
      reportQuestionLabel: say('reportLabel'),
      placeholderText: say('reportPlaceholder'),
      cancelButtonLabel: say('cancelReport'),
      reportAsInaccurateButtonText: say('reportAsInaccurate'),
    },
  };
}
