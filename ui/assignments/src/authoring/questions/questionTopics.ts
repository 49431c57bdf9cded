/** A topic of the book, as the dialog lists it. */
export interface QuestionTopic {
  /** Unique within the dialog. */
  pageId: string;
  label: string;
  questionCount: number;
}

export interface QuestionOption {
  id: string | number;
  /** Text with markdown and formulas. */
  label?: string;
  correct?: boolean;
}

export interface TopicQuestion {
  questionId: string;
  label: string;
  /** Text with markdown and formulas. */
  stem: string;
  options: readonly QuestionOption[];
  defaultExpanded?: boolean;
}

/** All that the dialog shows. */
export interface QuestionTopicsModalView {
  title: string;
  dueDateLabel: string;
  dueDateFormatted?: string;
  questionsTotalLabel: string;
  totalQuestions: number;
  chapters: readonly { chapterId?: string; chapterTitle: string; topics?: readonly QuestionTopic[] }[];
  selectedPageId?: string | null;
  /** Questions of the chosen topic. */
  questions: readonly TopicQuestion[];
  textInfo: {
    closeLabel: string;
    sectionsNavLabel: string;
    questionsPanelLabel: string;
    questionsLabel: string;
    noQuestionsMessage: string;
    noSectionSelectedMessage: string;
    doneLabel: string;
  };
}

/** What the host keeps of the dialog. */
export interface QuestionTopicsModalState {
  view?: QuestionTopicsModalView | null;
  questionsByTopicPageId?: Readonly<Record<string, readonly TopicQuestion[]>> | null;
}

/** The state with another topic chosen. */
export function selectQuestionTopicsModalTopic<State extends QuestionTopicsModalState>(
  state: State | null | undefined,
  pageId: string,
): State | null {
  if (!state?.view) return null;
  const questions = state.questionsByTopicPageId?.[pageId] ?? [];
  return { ...state, view: { ...state.view, selectedPageId: pageId, questions } };
}
