import { useState } from 'react';

import type { TableRow } from './rows.ts';

export interface Selection<Row extends TableRow> {
  selected: readonly Row[];
  isSelected: (row: Row) => boolean;
  /** Selects all the given rows, or none of them when they are selected already. */
  toggle: (rows: readonly Row[]) => void;
}

/** Which rows of a table are chosen. Those that the table no longer has are forgotten. */
export function useSelection<Row extends TableRow>(
  rows: readonly Row[],
  onSelect?: (selected: Row[]) => void,
): Selection<Row> {
  const [keys, setKeys] = useState<ReadonlySet<unknown>>(new Set());
  const select = (chosen: ReadonlySet<unknown>) => {
    setKeys(chosen);
    onSelect?.(rows.filter((row) => chosen.has(keyOf(row))));
  };
  const isSelected = (row: Row) => keys.has(keyOf(row));
  return {
    selected: rows.filter(isSelected),
    isSelected,
    toggle: (shown) => {
      const all = new Set(shown.map(keyOf));
      const others = [...keys].filter((key) => !all.has(key));
      select(new Set(shown.every(isSelected) ? others : [...others, ...all]));
    },
  };
}

/** A row is known by its id, since hosts make new records of it. */
function keyOf(row: TableRow): unknown {
  return (row as { id?: unknown }).id ?? row;
}
