import IconButton from '@mui/material/IconButton';
import Tooltip from '@mui/material/Tooltip';
import { Bookmark } from 'lucide-react';
import { observer } from 'mobx-react-lite';

import { useBookSession } from '../book/bookSession.ts';
import { reportStoreFailure } from '../notes/storeFailure.ts';
import { useShortcuts, withShortcut } from '../screen/useShortcuts.ts';
import { useText } from '../texts/index.ts';
import { useBookmarks } from './useBookmarks.ts';

/** Marks the place that is read, and takes the mark away. */
export const BookmarkButton = observer(function BookmarkButton() {
  const say = useText();
  const { pages } = useBookSession();
  const { here, toggle } = useBookmarks();
  const isMarked = here.length > 0;
  const label = say(isMarked ? 'removeBookmark' : 'addBookmark');
  const change = () => void toggle().catch(reportStoreFailure);
  useShortcuts({ d: change }, pages);
  return (
    <Tooltip title={withShortcut(label, 'd')}>
      <IconButton aria-label={label} color={isMarked ? 'primary' : 'default'} onClick={change}>
        <Bookmark fill={isMarked ? 'currentColor' : 'none'} />
      </IconButton>
    </Tooltip>
  );
});
