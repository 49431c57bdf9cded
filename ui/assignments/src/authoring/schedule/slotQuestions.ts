import type { TocNode } from '../../foundation/contents/tocNode.ts';
import type { QuickScheduleSlot } from '../../foundation/schedule/quickSchedule.ts';
import { countNodeQuestions, type QuestionList } from '../contents/countQuestions.ts';
import { slotHasContent } from './slots.ts';

interface QuestionSource {
  questionCounts?: QuestionList;
  sourceTocData?: readonly TocNode[];
}

/** How many questions students get with what a slot holds. */
export function countSlotQuestions(
  { contentNodes }: QuickScheduleSlot,
  { questionCounts = [], sourceTocData = [] }: QuestionSource = {},
): number {
  return contentNodes.reduce((sum, node) => sum + countNodeQuestions(node, questionCounts, sourceTocData), 0);
}

/** Whether a slot has content, but nothing to answer. */
export function hasQuickScheduleSlotZeroQuestions(slot: QuickScheduleSlot, source?: QuestionSource): boolean {
  return slotHasContent(slot) && countSlotQuestions(slot, source) === 0;
}

export function hasAnyQuickScheduleSlotWithQuestions(slots: unknown, source?: QuestionSource): boolean {
  return (
    Array.isArray(slots) &&
    (slots as QuickScheduleSlot[]).some(
      (slot) => slotHasContent(slot) && countSlotQuestions(slot, source) > 0,
    )
  );
}
