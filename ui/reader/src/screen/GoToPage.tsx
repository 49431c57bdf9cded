import Button from '@mui/material/Button';
import Popover from '@mui/material/Popover';
import Stack from '@mui/material/Stack';
import TextField from '@mui/material/TextField';
import { findPageByLabel } from '@velmora/pipeline/assets';
import { useState } from 'react';

import { reportAction } from '../analytics/reportAction.ts';
import { useBookSession } from '../book/bookSession.ts';
import { findPageBreak } from '../book/pageViews.ts';
import { holdArrowKeys } from '../keys/usePageKeys.ts';
import { Text, useText } from '../texts/index.ts';

/** Shows where the reader is, and takes the number of another page. */
export function GoToPage() {
  const { book, names, view, goTo } = useBookSession();
  const say = useText();
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const [text, setText] = useState('');
  const [missing, setMissing] = useState<string>();

  const close = () => {
    setAnchor(null);
    setText('');
    setMissing(undefined);
  };
  const go = () => {
    const number = text.trim();
    const page = findPageByLabel(book.details.pagePlaylist, text);
    if (!page) {
      setMissing(number);
      return;
    }
    close();
    reportAction('goToPage');
    // A chapter may hold several printed pages.
    const reveal = (shown: Document) => findPageBreak(shown, number);
    goTo(page.id, number === page.pagenumber ? {} : { reveal });
  };

  return (
    <>
      <Button
        color="secondary"
        aria-haspopup="dialog"
        aria-expanded={Boolean(anchor)}
        title={say('goToPage')}
        onClick={(event) => setAnchor(event.currentTarget)}
        sx={{ fontVariantNumeric: 'tabular-nums', whiteSpace: 'nowrap' }}
      >
        {names.namePosition(view)}
      </Button>
      <Popover
        open={Boolean(anchor)}
        anchorEl={anchor}
        onClose={close}
        anchorOrigin={{ vertical: 'bottom', horizontal: 'right' }}
        transformOrigin={{ vertical: 'top', horizontal: 'right' }}
        slotProps={{
          paper: {
            role: 'dialog',
            'aria-label': say('goToPage'),
            onKeyDown: holdArrowKeys,
          },
        }}
      >
        <Stack
          component="form"
          direction="row"
          spacing={1}
          sx={{ p: 2, width: '19rem', alignItems: 'flex-start' }}
          onSubmit={(event) => {
            event.preventDefault();
            go();
          }}
        >
          <TextField
            inputRef={focusNew}
            fullWidth
            label={<Text id="goToPage" />}
            value={text}
            onChange={({ target }) => {
              setText(target.value);
              setMissing(undefined);
            }}
            error={missing !== undefined}
            helperText={missing !== undefined && <Text id="noSuchPage" values={{ page: missing }} />}
          />
          <Button type="submit" variant="contained" disabled={!text.trim()}>
            <Text id="go" />
          </Button>
        </Stack>
      </Popover>
    </>
  );
}

/** What the reader opened the box for; given once, as a lasting function. */
function focusNew(input: HTMLInputElement | null): void {
  input?.focus();
}
