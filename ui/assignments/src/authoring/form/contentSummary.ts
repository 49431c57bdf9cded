import { getTopLevelChapterId } from '../../foundation/contents/chapters.ts';
import {
  type DisplayTitle,
  getAssignmentChaptersNumbers,
  resolveDisplayTitles,
} from '../../foundation/contents/numbers.ts';
import {
  calculateSectionsAndQuestions,
  getCoveragePageIdsForPayload,
} from '../../foundation/contents/selection.ts';
import type { TocNode } from '../../foundation/contents/tocNode.ts';
import type { QuestionList } from '../contents/countQuestions.ts';
import type { SelectionList } from '../contents/selection.ts';

/** What a selection of content comes to. */
export interface ContentPickerSummary {
  selectedTitles?: readonly DisplayTitle[];
  /** Titles in a book that numbers nothing. */
  sectionNumbers?: readonly string[];
  sections?: number;
  questions?: number;
  chaptersWithSelection?: number;
  /** Whether a chapter is chosen in part. */
  showSectionsSummary?: boolean;
}

export function summarizeContent(
  chapters: SelectionList,
  nodes: readonly TocNode[],
  questionCounts: QuestionList,
): Required<ContentPickerSummary> {
  const selectedTitles = resolveDisplayTitles(getCoveragePageIdsForPayload(chapters, nodes), nodes, true);
  const titles = selectedTitles.map(({ title }) => title);
  const numbers = getAssignmentChaptersNumbers(titles);
  const tops = new Set(nodes.map(({ id }) => id));
  return {
    selectedTitles,
    sectionNumbers: numbers.length > 0 ? numbers : titles,
    ...calculateSectionsAndQuestions({ chapters }, questionCounts, nodes),
    chaptersWithSelection: new Set(chapters.map((entry) => getTopLevelChapterId(entry, nodes))).size,
    showSectionsSummary: selectedTitles.some(({ id }) => !tops.has(id)),
  };
}
