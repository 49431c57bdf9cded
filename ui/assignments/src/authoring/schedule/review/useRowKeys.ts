import { type FocusEvent, useEffect, useRef } from 'react';

/**
 * Keeps the keys in a row whose pressed button goes with what it has removed, or in the row that follows; in a row that
 * is edited from now on they write its title.
 */
export function useRowKeys(rows: readonly unknown[], editedId: string) {
  const list = useRef<HTMLDivElement>(null);
  const position = useRef(-1);
  const listRows = () => [...(list.current?.querySelectorAll('ul > li') ?? [])];

  useEffect(() => {
    const all = listRows();
    if (position.current < 0 || document.activeElement !== document.body) return;
    const row = all[position.current] ?? all.at(-1);
    (row?.querySelector('input') ?? row?.querySelector('button'))?.focus({ preventScroll: true });
  }, [rows, editedId]);

  return {
    ref: list,
    onFocus: ({ target }: FocusEvent) => {
      position.current = listRows().findIndex((row) => row.contains(target));
    },
    // Not told of a button that is taken away with the focus.
    onBlur: () => {
      position.current = -1;
    },
  };
}
