/** The ids by which the parts of one question describe each other. */
export function mcqA11yIds(questionId: string | number) {
  const id = (suffix: string) => `mcq-${questionId}${suffix}`;
  return {
    topicId: id('-topic'),
    questionTextId: id('-question'),
    questionLabelId: id('-question-label'),
    assignedQuestionLabelId: id('-assigned-question'),
    radiogroupLabelId: id('-radiogroup-label'),
    radiogroupHelpId: id('-radiogroup-help'),
    correctSummaryId: id('-correct-summary'),
    incorrectStateLabelId: id('-incorrect-state'),
    helpCardsPanelId: id('-help-cards-panel'),
  };
}
