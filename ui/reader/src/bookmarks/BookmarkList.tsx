import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import IconButton from '@mui/material/IconButton';
import Tooltip from '@mui/material/Tooltip';
import Typography from '@mui/material/Typography';
import type { NoteRecord } from '@velmora/annotations/sync';
import { useListKeys } from '@velmora/framework/keys';
import { Trash2 } from 'lucide-react';
import { observer } from 'mobx-react-lite';

import { reportAction } from '../analytics/reportAction.ts';
import { useBookSession } from '../book/bookSession.ts';
import { bookNotes } from '../notes/bookNotes.ts';
import { deletedNotes } from '../notes/deletedNotes.ts';
import { dataOf, findSpot, sortNotes } from '../notes/notePlaces.ts';
import { reportStoreFailure } from '../notes/storeFailure.ts';
import { useMissingPages } from '../notes/useMissingPages.ts';
import { PlaceEntry } from '../parts/PlaceEntry.tsx';
import { PlaceIsGone } from '../parts/PlaceIsGone.tsx';
import { usePanels } from '../parts/usePanels.ts';
import { Text, useText } from '../texts/index.ts';
import { useBookmarks } from './useBookmarks.ts';

/** The bookmarks of the book, in its order. */
export const BookmarkList = observer(function BookmarkList() {
  const say = useText();
  const { book, goTo } = useBookSession();
  const panels = usePanels();
  const keys = useListKeys();
  const { here, toggle } = useBookmarks();
  const { bookmarks } = bookNotes;
  const isMissing = useMissingPages(bookmarks);
  const remove = (notes: NoteRecord[]) => void deletedNotes.delete(notes.map(({ noteId }) => noteId!));

  return (
    <>
      <Box sx={{ display: 'flex', justifyContent: 'space-between', px: 1, pt: 1 }}>
        <Button
          size="small"
          disabled={here.length > 0}
          onClick={() => void toggle().catch(reportStoreFailure)}
        >
          <Text id="addBookmark" />
        </Button>
        {bookmarks.length > 1 && (
          <Button
            size="small"
            color="secondary"
            onClick={() => {
              reportAction('removeAllBookmark');
              remove(bookmarks);
            }}
          >
            <Text id="removeAll" />
          </Button>
        )}
      </Box>
      {bookmarks.length === 0 && (
        <Typography color="textSecondary" sx={{ p: 2.5 }}>
          <Text id="noBookmarks" />
        </Typography>
      )}
      <Box ref={keys.list} onKeyDown={keys.onKeyDown} sx={{ py: 1 }}>
        {sortNotes(bookmarks, book.details.pagePlaylist).map((note) => (
          <PlaceEntry
            key={bookNotes.keyOf(note)}
            isCurrent={here.includes(note)}
            end={note.pageNo}
            onChoose={() => {
              if (isMissing(note)) return;
              panels.giveWay();
              goTo(String(note.pageId), findSpot(note));
            }}
            actions={
              <Tooltip title={say('removeBookmark')}>
                <IconButton
                  size="small"
                  aria-label={say('removeBookmark')}
                  onClick={({ detail }) => {
                    // The second press of a double click meets the next bookmark.
                    if (detail === 2) return;
                    reportAction('removeBookmark');
                    remove([note]);
                  }}
                >
                  <Trash2 size="1rem" />
                </IconButton>
              </Tooltip>
            }
          >
            <strong>{dataOf(note).title || say('page', { page: String(note.pageNo ?? '') })}</strong>
            <Box component="span" sx={{ display: 'block', color: 'text.secondary' }}>
              {note.highlight?.selectedText as string}
            </Box>
            {isMissing(note) && <PlaceIsGone />}
          </PlaceEntry>
        ))}
      </Box>
    </>
  );
});
