import { getAssignmentChaptersNumbers } from '../../foundation/contents/numbers.ts';
import { collectLeafIds, findNodeById, type TocNode } from '../../foundation/contents/tocNode.ts';
import type { QuickScheduleSlot } from '../../foundation/schedule/quickSchedule.ts';
import { removeNodesById } from '../contents/scheduledContent.ts';

export interface SectionChip {
  id: string;
  label: string;
}

/** The short name of an entry of the contents: its number, else its title. */
export function toSectionChip({ id, title }: TocNode): SectionChip | null {
  const label = getAssignmentChaptersNumbers(title).join('.') || title?.trim();
  return label ? { id, label } : null;
}

/** One chip for each entry, in their order. */
export function buildSectionChips(nodes: readonly TocNode[]): SectionChip[] {
  const chips = new Map<string, SectionChip>();
  for (const node of nodes) {
    const chip = toSectionChip(node);
    if (chip && !chips.has(chip.id)) chips.set(chip.id, chip);
  }
  return [...chips.values()];
}

/** The slot with other content, and what is told of it. */
export function fillSlot(slot: QuickScheduleSlot, contentNodes: TocNode[]): QuickScheduleSlot {
  return {
    ...slot,
    contentNodes,
    sections: buildSectionChips(contentNodes),
    chapters: contentNodes.filter(({ type }) => type === 'chapter' || type === 'module'),
  };
}

/** The slot with a copy of the entry of the contents that has the node's id, or of the node itself. */
export function addContentNodeToSlot(
  slot: QuickScheduleSlot,
  node: TocNode,
  contents: readonly TocNode[],
): QuickScheduleSlot {
  return addNodeCopy(slot, structuredClone(findNodeById(contents, node.id) ?? node), contents);
}

/** The slot with one copy of each entry: one that it holds in part grows by what a second copy brings. */
export function addNodeCopy(
  slot: QuickScheduleSlot,
  copy: TocNode,
  contents: readonly TocNode[],
): QuickScheduleSlot {
  const held = slot.contentNodes.find(({ id }) => id === copy.id);
  if (!held) return fillSlot(slot, [...slot.contentNodes, copy]);
  const whole = findNodeById(contents, copy.id);
  if (!whole) return fillSlot(slot, slot.contentNodes);
  const parts = new Set([held, copy].flatMap(collectLeafIds));
  const missing = collectLeafIds(whole).filter((id) => !parts.has(id));
  const merged = removeNodesById([structuredClone(whole)], new Set(missing))[0] ?? held;
  return fillSlot(
    slot,
    slot.contentNodes.map((node) => (node === held ? merged : node)),
  );
}

/** The slot without an entry, named by its id or by what its chip says. */
export function removeSection(slot: QuickScheduleSlot, section: string): QuickScheduleSlot {
  const rest = slot.contentNodes.filter(({ id }) => id !== section);
  const hasId = rest.length < slot.contentNodes.length;
  return fillSlot(slot, hasId ? rest : rest.filter((node) => toSectionChip(node)?.label !== section));
}
