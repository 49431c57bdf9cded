/** A handle beside the text, at the height of its annotation. Sizes in pixels. */
export interface HandleEntry {
  annotationId: string;
  height: number;
}

/** By the top of their uppermost handle. */
export type HandleGroups = Map<number, HandleEntry[]>;

/** Puts handles together that would cover each other, in the order of the page. */
export function groupHandles(handles: readonly (HandleEntry & { top: number })[]): HandleGroups {
  const groups: HandleGroups = new Map();
  let group: HandleEntry[] = [];
  let limit = Number.NEGATIVE_INFINITY;
  for (const { top, annotationId, height } of handles.toSorted((one, other) => one.top - other.top)) {
    if (top >= limit) {
      group = [];
      groups.set(top, group);
      limit = top + Math.max(height, 1);
    }
    group.push({ annotationId, height });
  }
  return groups;
}
