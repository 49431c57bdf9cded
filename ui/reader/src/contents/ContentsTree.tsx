import Box from '@mui/material/Box';
import { findByKey } from '@velmora/framework/keys';
import { ChevronDown, ChevronRight } from 'lucide-react';
import { type ComponentType, type KeyboardEvent, Suspense, useEffect, useRef, useState } from 'react';

import type { ContentsEntry } from '../book/contents.ts';
import { useText } from '../texts/index.ts';

interface ContentsTreeProps {
  entries: readonly ContentsEntry[];
  /** The entry under which the reader is. */
  current?: ContentsEntry;
  marks?: ReadonlyMap<ContentsEntry, ComponentType>;
  onChoose: (entry: ContentsEntry) => void;
}

interface Row {
  entry: ContentsEntry;
  level: number;
  parent?: string;
}

/** The table of contents, walked with the arrow keys; it opens at the reader's place. */
export function ContentsTree({ entries, current, marks, onChoose }: ContentsTreeProps) {
  const say = useText();
  const [open, setOpen] = useState(() => new Set(entries.length === 1 ? [entries[0]!.key] : []));
  const [opened, setOpened] = useState<string>();
  const [focused, setFocused] = useState(current?.key ?? entries[0]?.key);
  const tree = useRef<HTMLDivElement>(null);
  const rows = listRows(entries, open);
  // The entry itself may be folded away.
  const stop =
    rows.findLast(({ entry: { key } }) => focused === key || focused?.startsWith(`${key}.`)) ?? rows[0];

  if (current && opened !== current.key) {
    setOpened(current.key);
    setOpen(new Set([...open, ...ancestorsOf(current.key)]));
  }
  const reach = (key: string | undefined) => {
    if (key === undefined) return;
    setFocused(key);
    tree.current?.querySelector<HTMLElement>(`[data-key="${key}"]`)?.focus();
  };
  const toggle = (key: string) => {
    const next = new Set(open);
    if (!next.delete(key)) next.add(key);
    setOpen(next);
  };

  useEffect(() => {
    const element = tree.current?.querySelector<HTMLElement>('[tabindex="0"]');
    // Whoever walks along the panel's tabs goes on there.
    if (!document.activeElement?.matches('[role="tab"]')) element?.focus({ preventScroll: true });
    element?.scrollIntoView({ block: 'center' });
  }, []);

  const steer = (event: KeyboardEvent, { entry, parent }: Row) => {
    const place = rows.findIndex((row) => row.entry === entry);
    const hasChildren = entry.children.length > 0;
    const isOpen = open.has(entry.key);
    const actions: Record<string, () => void> = {
      ArrowRight: () => (hasChildren && !isOpen ? toggle(entry.key) : reach(entry.children[0]?.key)),
      ArrowLeft: () => (isOpen && hasChildren ? toggle(entry.key) : reach(parent)),
      Enter: () => (entry.page ? onChoose(entry) : toggle(entry.key)),
      ' ': () => (entry.page ? onChoose(entry) : toggle(entry.key)),
    };
    const next = findByKey(event.key, place, rows.length, { labelOf: (index) => rows[index]!.entry.label });
    const act = actions[event.key] ?? (next === undefined ? undefined : () => reach(rows[next]!.entry.key));
    if (!act || event.altKey || event.ctrlKey || event.metaKey) return;
    event.preventDefault();
    act();
  };

  return (
    <Box ref={tree} role="tree" aria-label={say('contents')} sx={STYLE}>
      {rows.map((row) => {
        const { entry, level } = row;
        const { key, label, page, children } = entry;
        const isCurrent = key === current?.key;
        const Arrow = open.has(key) ? ChevronDown : ChevronRight;
        const Mark = marks?.get(entry);
        return (
          <div
            key={key}
            data-key={key}
            role="treeitem"
            aria-level={level}
            aria-expanded={children.length > 0 ? open.has(key) : undefined}
            aria-current={isCurrent ? 'page' : undefined}
            aria-selected={isCurrent}
            tabIndex={row === stop ? 0 : -1}
            style={{ paddingInlineStart: 8 + (level - 1) * 20 }}
            onFocus={() => setFocused(key)}
            onKeyDown={(event) => steer(event, row)}
            onClick={() => (page ? onChoose(entry) : toggle(key))}
          >
            <span
              className="arrow"
              aria-hidden
              onClick={(event) => {
                event.stopPropagation();
                toggle(key);
              }}
            >
              {children.length > 0 && <Arrow size="1rem" />}
            </span>
            <span className="label" dir="auto">
              {label || (page && say('page', { page: page.pagenumber }))}
            </span>
            {Mark && (
              <Suspense>
                <Mark />
              </Suspense>
            )}
            <span className="page">{page?.pagenumber !== label && page?.pagenumber}</span>
          </div>
        );
      })}
    </Box>
  );
}

/** One style for all rows: long books have a thousand of them. */
const STYLE = {
  py: 1,
  '[role=treeitem]': {
    display: 'flex',
    alignItems: 'baseline',
    gap: 0.5,
    pr: 2,
    py: 0.75,
    cursor: 'pointer',
    borderInlineStart: '3px solid transparent',
    typography: 'body2',
    contentVisibility: 'auto',
    containIntrinsicSize: 'auto 34px',
  },
  '[aria-level="1"]': { typography: 'subtitle2' },
  '[role=treeitem]:hover': { bgcolor: 'action.hover' },
  '[role=treeitem]:focus-visible': { outlineOffset: '-3px' },
  '[role=treeitem][aria-current]': { bgcolor: 'surface.tinted', borderColor: 'primary.main' },
  '.arrow': {
    flex: 'none',
    display: 'grid',
    placeItems: 'center',
    alignSelf: 'stretch',
    width: 24,
    color: 'text.secondary',
  },
  '.label': { flex: 1, minWidth: 0, overflowWrap: 'anywhere' },
  '.page': { typography: 'caption', color: 'text.secondary', flex: 'none' },
};

function listRows(
  entries: readonly ContentsEntry[],
  open: ReadonlySet<string>,
  level = 1,
  parent?: string,
): Row[] {
  return entries.flatMap((entry) => [
    { entry, level, parent },
    ...(open.has(entry.key) ? listRows(entry.children, open, level + 1, entry.key) : []),
  ]);
}

/** Keys are paths: "2.0" stands below "2". */
function ancestorsOf(key: string): string[] {
  const parts = key.split('.');
  return parts.slice(1).map((_, place) => parts.slice(0, place + 1).join('.'));
}
