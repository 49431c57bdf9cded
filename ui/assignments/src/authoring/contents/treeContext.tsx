import { createContext, type ReactNode, use } from 'react';

import type { TocNode } from '../../foundation/contents/tocNode.ts';
import type { QuestionList } from './countQuestions.ts';
import type { RowMenuConfig } from './rowMenu.ts';
import type { SelectionList } from './selection.ts';

export interface ContentTreeTexts {
  questionsLabel?: string;
  oneQuestionLabel?: string;
  alreadyAssignedLabel?: string;
  partiallyAssignedLabel?: string;
  includedInAnotherAssignmentTooltip?: string;
  someSectionsIncludedInAnotherAssignmentTooltip?: string;
  scheduleInstruction?: string;
  scheduleMenuConfig?: RowMenuConfig | null;
  /** Texts of the content picker around the tree: this one and all below. */
  backLabel?: string;
  contentHeaderTitle?: string;
  sectionsLabel?: string;
  chaptersLabel?: string;
  oneChapterLabel?: string;
  /** Stands behind the number of several sections. */
  sectionLabel?: string;
  oneSectionLabel?: string;
}

/** Heights of the tree's scroll area. */
export interface TreeHeights {
  minHeight?: number | string;
  maxHeight?: number | string;
  height?: number | string;
  flex?: number | string;
}

export interface ChapterContent {
  nodes: readonly TocNode[];
  questionCounts?: QuestionList;
  textInfo: ContentTreeTexts;
  /** Whether what other assignments have is locked, and says so. */
  restrictAssigned?: boolean;
  /** Rows with check boxes, or rows to be dragged. */
  variant: 'picker' | 'schedule';
  onScheduleMenuAction?: ((itemId: string, node: TocNode) => void) | null;
  onAddToDate?: ((node: TocNode) => void) | null;
  style?: TreeHeights | null;
}

const ContentContext = createContext<ChapterContent | null>(null);

export function ChapterContentProvider({ value, children }: { value: ChapterContent; children: ReactNode }) {
  return <ContentContext value={value}>{children}</ContentContext>;
}

export function useChapterContent(): ChapterContent {
  const content = use(ContentContext);
  if (!content) throw new Error('useChapterContent must be used within ChapterContentProvider');
  return content;
}

export interface TreeExpansion {
  /** By the node's id. */
  expandedNodes: Readonly<Record<string, boolean>>;
  selectedNodes: SelectionList;
  handleToggleExpanded: (node: TocNode) => void;
  handleToggleNode: (node: TocNode) => void;
}

const ExpansionContext = createContext<TreeExpansion | null>(null);

export function ChapterTreeExpansionProvider(props: { value: TreeExpansion; children: ReactNode }) {
  return <ExpansionContext value={props.value}>{props.children}</ExpansionContext>;
}

export function useChapterTreeExpansionContext(): TreeExpansion {
  const expansion = use(ExpansionContext);
  if (!expansion) {
    throw new Error('useChapterTreeExpansionContext must be used within ChapterTreeExpansionProvider');
  }
  return expansion;
}
