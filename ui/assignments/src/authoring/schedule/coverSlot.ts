import type { TextbookCoverage } from '../../foundation/contents/coverage.ts';
import { createTextbookCoverage } from '../../foundation/contents/selection.ts';
import { type TocNode, walkNodes } from '../../foundation/contents/tocNode.ts';
import type { QuickScheduleSlot } from '../../foundation/schedule/quickSchedule.ts';
import { findTakenIds } from '../contents/scheduledContent.ts';

/** What an assignment stores of a slot's content. A chapter of which a part lies elsewhere is stored by its pages. */
export function coverSlot(slot: QuickScheduleSlot, contents: readonly TocNode[]): TextbookCoverage {
  const held = findTakenIds([slot], contents);
  return createTextbookCoverage(
    [...walkNodes(contents)].filter(({ id }) => held.has(id)),
    contents,
  );
}
