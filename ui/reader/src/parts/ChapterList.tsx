import Box from '@mui/material/Box';
import Typography from '@mui/material/Typography';
import { type ReactNode, useDeferredValue, useMemo } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { findChapter, listChapters } from '../book/chapters.ts';
import type { ContentsEntry } from '../book/contents.ts';

interface ChapterListProps<Item> {
  /** In the order of the book. */
  items: readonly Item[];
  pageIndexOf: (item: Item) => number;
  keyOf: (item: Item) => string;
  children: (item: Item) => ReactNode;
}

/** As many as a tall window shows. */
const FIRST = 30;

/** Lists what lies in the book under the chapters, thousands of entries as readily as ten. */
export function ChapterList<Item>({ items, pageIndexOf, keyOf, children }: ChapterListProps<Item>) {
  const { contents, book } = useBookSession();
  // What can't be seen yet must not hold up what can; a list that grows shows its first entries meanwhile.
  const first = useMemo(() => items.slice(0, FIRST), [items]);
  const ready = useDeferredValue(items, first);
  const listed = ready !== items && ready.length < FIRST ? first : ready;
  const groups = useMemo(() => {
    const chapters = listChapters(contents);
    const byChapter = new Map<ContentsEntry | undefined, Item[]>();
    for (const item of listed) {
      const chapter = findChapter(chapters, pageIndexOf(item));
      const own = byChapter.get(chapter);
      if (own) own.push(item);
      else byChapter.set(chapter, [item]);
    }
    return [...byChapter];
  }, [contents, listed, pageIndexOf]);
  return groups.map(([chapter, own]) => (
    <Box component="section" key={chapter?.key ?? 'front'} sx={{ pb: 1 }}>
      <Typography
        variant="subtitle2"
        component="h3"
        dir="auto"
        sx={{ px: 2.5, py: 1, color: 'text.secondary' }}
      >
        {chapter?.label ?? (book.details.title || book.details.title2)}
      </Typography>
      <Box component="ul" sx={{ m: 0, p: 0, listStyle: 'none' }}>
        {own.map((item) => (
          <li key={keyOf(item)}>{children(item)}</li>
        ))}
      </Box>
    </Box>
  ));
}
