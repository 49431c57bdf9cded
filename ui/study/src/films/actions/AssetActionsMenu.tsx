import ClickAwayListener from '@mui/material/ClickAwayListener';
import Grow from '@mui/material/Grow';
import MenuItem from '@mui/material/MenuItem';
import MenuList from '@mui/material/MenuList';
import Paper from '@mui/material/Paper';
import Popper from '@mui/material/Popper';
import { EllipsisVertical } from 'lucide-react';
import { type KeyboardEvent, useRef, useState } from 'react';

import { useVantrelsContext } from '../../provider/VantrelsProvider.tsx';
import { useWindowSize } from '../../utilities/viewport.ts';
import { useText } from '../texts/index.ts';

import css from './actions.module.css';

interface AssetActionsMenuProps {
  isCompleted: boolean;
  isBookmarked: boolean;
  config?: { hideBookMarkAction?: boolean; hideCompleteAction?: boolean };
  onCompleteCallbackClick: () => void;
  onBookmarkCallbackClick: () => void;
}

/** Up to this width of the window the bookmark has no button of its own. */
const NARROW = 385;

/** Takes over the buttons for which a narrow window has no room. */
export function AssetActionsMenu(props: AssetActionsMenuProps) {
  const { isCompleted, isBookmarked, config = {}, onCompleteCallbackClick, onBookmarkCallbackClick } = props;
  const say = useText();
  const { userData } = useVantrelsContext();
  const { width } = useWindowSize();
  const [isOpen, setOpen] = useState(false);
  const button = useRef<HTMLButtonElement>(null);
  const close = () => setOpen(false);
  const closeByKey = (event: KeyboardEvent) => {
    if (event.key !== 'Tab' && event.key !== 'Escape') return;
    event.preventDefault();
    event.stopPropagation();
    close();
    button.current?.focus();
  };
  return (
    <>
      <button
        ref={button}
        type="button"
        aria-label={say('More-actions')}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        className={`${css.toggle} ${css.more}`}
        onClick={() => setOpen(!isOpen)}
      >
        <EllipsisVertical aria-hidden size={20} />
      </button>
      <Popper open={isOpen} anchorEl={() => button.current!} transition sx={{ zIndex: 'modal' }}>
        {({ TransitionProps, placement }) => (
          <Grow
            {...TransitionProps}
            style={{ transformOrigin: placement.startsWith('bottom') ? 'center top' : 'center bottom' }}
          >
            <Paper elevation={3}>
              <ClickAwayListener
                onClickAway={({ target }) => !button.current?.contains(target as Node) && close()}
              >
                <MenuList id="menu-list-grow" autoFocusItem onKeyDown={closeByKey}>
                  {!config.hideCompleteAction && (
                    <MenuItem disabled={!userData} onClick={onCompleteCallbackClick}>
                      {say(isCompleted ? 'Uncomplete' : 'Complete')}
                    </MenuItem>
                  )}
                  {!config.hideBookMarkAction && width <= NARROW && (
                    <MenuItem disabled={!userData} onClick={onBookmarkCallbackClick}>
                      {say(isBookmarked ? 'Unbookmark' : 'Bookmark')}
                    </MenuItem>
                  )}
                </MenuList>
              </ClickAwayListener>
            </Paper>
          </Grow>
        )}
      </Popper>
    </>
  );
}
