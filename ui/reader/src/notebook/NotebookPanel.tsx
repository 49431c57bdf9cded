import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';
import type { NoteRecord } from '@velmora/annotations/sync';
import { useListKeys } from '@velmora/framework/keys';
import { observer } from 'mobx-react-lite';
import { useDeferredValue, useMemo, useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { bookNotes } from '../notes/bookNotes.ts';
import { useNotePaths } from '../notes/notePaths.ts';
import { sortNotes } from '../notes/notePlaces.ts';
import { useMissingPages } from '../notes/useMissingPages.ts';
import { ChapterList } from '../parts/ChapterList.tsx';
import { FilterBar } from './FilterBar.tsx';
import { NotebookMenu } from './NotebookMenu.tsx';
import { NoteEntry } from './NoteEntry.tsx';
import { filterNotes, NO_FILTER } from './noteFilter.ts';
import { type NoteMenuPlace, NoteMenu } from './NoteMenu.tsx';
import { SelectionBar } from './SelectionBar.tsx';
import { Text } from './texts/index.ts';

/** All that the user has marked and written in the book, and what an instructor shares. */
export const NotebookPanel = observer(function NotebookPanel() {
  const { book } = useBookSession();
  const keys = useListKeys();
  const [filter, setFilter] = useState(NO_FILTER);
  const [chosen, setSelected] = useState<ReadonlySet<string>>();
  const selected = chosen && new Set([...chosen].map((noteId) => bookNotes.currentId(noteId)));
  const [menu, setMenu] = useState<NoteMenuPlace>();
  const pages = book.details.pagePlaylist;
  const { all, bookId } = bookNotes;
  const paths = useNotePaths(all);
  const isMissing = useMissingPages(all);
  // What its menu changes may not pass the filter any more. The entry stays until it has got the keys back.
  const inHand = useDeferredValue(menu && bookNotes.currentId(menu.note.noteId!));
  const notes = useMemo(() => {
    const listed = new Set(filterNotes(all, filter));
    const isListed = (note: NoteRecord) => listed.has(note) || note.noteId === inHand;
    return sortNotes(all.filter(isListed), pages, paths);
  }, [all, filter, inHand, pages, paths]);
  const { pageOf, pageIndexOf } = useMemo(() => {
    const byId = new Map(pages.map((page) => [page.id, page]));
    const find = ({ pageId }: NoteRecord) => byId.get(String(pageId));
    return { pageOf: find, pageIndexOf: (note: NoteRecord) => find(note)?.index ?? -1 };
  }, [pages]);
  if (!bookId) return null;
  if (all.length === 0) {
    return (
      <Typography color="textSecondary" sx={{ p: 2.5 }}>
        <Text id="noNotes" />
      </Typography>
    );
  }

  const toggle = (noteId: string) => {
    const next = new Set(selected);
    if (!next.delete(noteId)) next.add(noteId);
    setSelected(next);
  };
  return (
    <>
      <Box sx={{ position: 'sticky', top: 0, zIndex: 2, bgcolor: 'background.paper', py: 1 }}>
        <Box sx={{ display: 'flex', alignItems: 'center', pl: 2.5, pr: 1 }}>
          <Typography component="output" variant="body2" color="textSecondary" sx={{ flex: 1 }}>
            <Text id="count" values={{ count: notes.length }} />
          </Typography>
          <NotebookMenu notes={notes} filter={filter} onSelect={() => setSelected(new Set())} />
        </Box>
        <FilterBar notes={all} filter={filter} onChange={setFilter} />
        {selected && (
          <SelectionBar
            notes={notes}
            selected={selected}
            onSelect={setSelected}
            onClose={() => setSelected(undefined)}
          />
        )}
      </Box>
      {notes.length === 0 && (
        <Typography color="textSecondary" sx={{ px: 2.5 }}>
          <Text id="noMatches" />{' '}
          <Button size="small" onClick={() => setFilter(NO_FILTER)}>
            <Text id="showAll" />
          </Button>
        </Typography>
      )}
      <Box ref={keys.list} onKeyDown={keys.onKeyDown}>
        <ChapterList items={notes} pageIndexOf={pageIndexOf} keyOf={keyOf}>
          {(note) => (
            <NoteEntry
              note={note}
              page={pageOf(note)}
              isMissing={isMissing(note)}
              isSelected={selected?.has(note.noteId!)}
              onSelect={toggle}
              onMenu={setMenu}
            />
          )}
        </ChapterList>
      </Box>
      {menu && <NoteMenu {...menu} onClose={() => setMenu(undefined)} />}
    </>
  );
});

const keyOf = (note: NoteRecord) => bookNotes.keyOf(note);
