/** An answer of a question as the review shows it. */
export interface McqOption {
  /** Without one, `value` tells the options apart. */
  id?: string | number;
  value: string | number;
  /** Text with markdown and formulas. */
  label: string;
  correct?: boolean;
}

/** What a student chose: only records with an id mark an option. */
export type SelectedOption = string | number | { id?: string | number };

/** One of the states that a question can be given. */
export interface FeedbackSection {
  id: string;
  label: string;
}

export interface FooterLink {
  /** "ask-ai" is drawn as the button that asks the AI. */
  id: string;
  label?: string;
  title?: string;
  iconName?: string;
  handleOnClick?: (question?: string, questionId?: string) => void;
}

export interface QuestionMenuItem {
  id: string;
  label: string;
  iconName?: string;
  callback?: (question: string) => void;
}

export interface FooterDialog {
  title?: string;
  content?: string;
  confirmText?: string;
  showCloseButton?: boolean;
  onConfirm?: () => void;
}

/** The ids of the chosen options, as they are compared. */
export function readSelectedIds(selected: readonly SelectedOption[]): Set<string> {
  return new Set(selected.flatMap((entry) => (typeof entry === 'object' ? toComparedId(entry?.id) : [])));
}

export function toComparedId(id?: string | number): string {
  return String(id ?? '')
    .trim()
    .toLowerCase();
}
