import type { HelpKind } from './help/helpKinds.table.ts';
import type { ConfidenceKey } from './pieces/confidence.table.ts';

/** An answer that a question offers. Ids are compared as texts. */
export interface OptionRecord {
  id: string | number;
  /** The answer's text: markup that may hold formulas. */
  distractor: string;
  /** "Yes" for the right one. */
  correct_choice?: string;
}

export type OptionId = OptionRecord['id'];

/** One check of a question; whether it was right, the question's options say. */
export interface AttemptRecord {
  optionId: OptionId;
}

export interface GradingInfo {
  current: number;
  total: number;
}

/** Where the book tells what a question asks. */
export interface EvidenceRecord {
  /** "text", "image", "video" or another kind. */
  mediaType: string;
}

/** What the entries of a question's menu do. One without a callback is not offered. */
export interface HeaderMenuProps {
  onReportQuestion?: () => void;
  onAskAI?: () => void;
  onUnlockHelp?: () => void;
}

/** Where a question stands, for the records of its use. */
export interface TrackingFacts {
  assignment_id: string | null;
  question_id: string;
  channel_id?: string;
  topic?: string;
}

/** A record of the widget's use, by the number of its event. */
export type AnalyticsRecord = Readonly<Record<number, Readonly<Record<string, unknown>>>>;

/** A question with its help. The host keeps its state and hears what the student does. */
export interface PracticeQuestionProps {
  questionId: string | number;
  /** The question's topic. */
  headerText: string;
  questionStem: string;
  options: readonly OptionRecord[];
  /** Why the right answer is right. */
  explanation?: string;
  gradingInfo?: GradingInfo;
  headerMenuProps?: HeaderMenuProps;
  /** In the order in which they were made. */
  attempts: readonly AttemptRecord[];
  selectedOptionId: OptionId | null;
  /** The student has come back to it after a wrong answer. */
  isRestoredIncorrect?: boolean;
  isHelpExpanded: boolean;
  isHelpUnlocked: boolean;
  evidence: readonly EvidenceRecord[];
  enabledHelpOptions: readonly HelpKind[];
  /** Whether it is known if there is a film. */
  isModuleDataLoaded: boolean;
  /** The film that helps, if there is one. */
  videoAsset?: { id: string; type: string; params?: { title?: string } };
  confidenceKey?: ConfidenceKey;
  tracking: TrackingFacts;
  onOptionSelect: (optionId: OptionId) => void;
  onCheckAnswer: (optionId: OptionId) => void;
  onToggleHelp: () => void;
  onConfidenceKeySelected: (key: ConfidenceKey) => void;
  onRereadRelevantText: (mediaType: string) => void;
  onWatchRelatedVideo: () => void;
  onAskAIStudyTool: () => void;
  onAnalyticsRecord: (record: AnalyticsRecord) => void;
}

/** A question as the performance report shows it. */
export interface ReportedQuestion {
  questionId: string | number;
  questionStem: string;
  options: readonly OptionRecord[];
  /** None for a question without an answer, whose right one is not given away. */
  attempts: readonly AttemptRecord[];
}

export interface PerformanceReportProps {
  questions: readonly ReportedQuestion[];
  tracking: Omit<TrackingFacts, 'question_id'>;
  /** What the student has written and not sent. The host keeps it. */
  draft?: string;
  onDraftChange?: (text: string) => void;
  /** Absent where nobody would answer. */
  onSubmit?: (text: string) => void;
  onAnalyticsRecord: (record: AnalyticsRecord) => void;
}

/** What can be mounted, by its name. */
export interface WidgetProps {
  question: PracticeQuestionProps;
  report: PerformanceReportProps;
}

export interface WidgetSettings {
  /** Such as "de-de". */
  locale: string;
  /** Writes a text with markup and formulas into an element. Gives back how to withdraw from it. */
  drawText: (element: HTMLElement, text: string) => void | (() => void);
}

export interface MountedWidget<Props> {
  update: (props: Props) => void;
  unmount: () => void;
}

/** What the bundle offers to the page that has loaded it. */
export interface WidgetBundle {
  mount: <Name extends keyof WidgetProps>(
    element: HTMLElement,
    name: Name,
    settings: WidgetSettings,
    props: WidgetProps[Name],
  ) => MountedWidget<WidgetProps[Name]>;
}

declare global {
  interface Window {
    McqWidget?: WidgetBundle;
  }
}
