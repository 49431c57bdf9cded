import Box from '@mui/material/Box';
import IconButton from '@mui/material/IconButton';
import Tooltip from '@mui/material/Tooltip';
import { Bookmark } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { useShortcutLabels, useShortcuts } from '../keys/useShortcuts.ts';
import { reportStoreFailure } from '../notes/storeFailure.ts';
import { useText } from '../texts/index.ts';
import { useBookmarks } from './useBookmarks.ts';

/** Marks the place that is read, and takes the mark away. */
export const BookmarkButton = observer(function BookmarkButton() {
  const say = useText();
  const withShortcut = useShortcutLabels();
  const { pages } = useBookSession();
  const { here, toggle } = useBookmarks();
  const isMarked = here.length > 0;
  const label = say(isMarked ? 'removeBookmark' : 'addBookmark');
  const [isNew, setNew] = useState(false);
  const change = () => {
    setNew(!isMarked);
    toggle().catch(reportStoreFailure);
  };
  useShortcuts({ bookmark: ({ repeat }) => !repeat && change() }, pages);
  return (
    <>
      <Tooltip title={withShortcut(label, 'bookmark')}>
        <IconButton
          aria-label={label}
          color={isMarked ? 'primary' : 'default'}
          // A double click marks, too.
          onClick={({ detail }) => detail < 2 && change()}
        >
          <Bookmark fill={isMarked ? 'currentColor' : 'none'} />
        </IconButton>
      </Tooltip>
      {/* For those who don't see the ribbon; a notice tells of the removal. */}
      <Box component="output" sx={{ position: 'absolute', clipPath: 'inset(50%)' }}>
        {isMarked && isNew && say('bookmarked')}
      </Box>
    </>
  );
});
