import Link from '@mui/material/Link';
import Paper from '@mui/material/Paper';
import Popper from '@mui/material/Popper';
import Typography from '@mui/material/Typography';
import { useEffect, useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { usePageMessage } from '../messages/pageMessages.ts';
import { placeInWindow, type WindowPlace } from '../messages/placeInWindow.ts';
import { Text } from '../texts/index.ts';

/** In milliseconds: time to bring the pointer from the link to its card. */
const PAUSE = 250;

interface Shown {
  address: string;
  place: WindowPlace;
}

/** Tells where a link out of the book leads while the pointer or the keys are on it. */
export function OutsideLink() {
  const { followLink } = useBookSession();
  const [shown, setShown] = useState<Shown>();
  const [isLeft, setLeft] = useState(false);
  usePageMessage('referencePopup', ({ kind, item, place }, frame) => {
    if (kind !== 'externallinkpopup') return;
    setLeft(!item);
    if (item) setShown({ address: item.meaning, place: placeInWindow(frame, place) });
  });
  usePageMessage('scrollEvent', () => setShown(undefined));
  useEffect(() => {
    if (!isLeft) return undefined;
    const timer = setTimeout(() => setShown(undefined), PAUSE);
    return () => clearTimeout(timer);
  }, [isLeft]);

  if (!shown) return null;
  const { left, top, right, bottom } = shown.place;
  return (
    <Popper
      open
      placement="bottom-start"
      anchorEl={{ getBoundingClientRect: () => new DOMRect(left, top, right - left, bottom - top) }}
      sx={{ zIndex: 'tooltip' }}
    >
      <Paper
        elevation={8}
        onMouseEnter={() => setLeft(false)}
        onMouseLeave={() => setLeft(true)}
        sx={{ mt: 0.5, px: 2, py: 1.25, maxWidth: '26rem', overflowWrap: 'anywhere' }}
      >
        <Typography variant="caption" component="p" color="textSecondary">
          <Text id="opensInBrowser" />
        </Typography>
        <Link
          href={shown.address}
          variant="body2"
          tabIndex={-1}
          onClick={(event) => {
            event.preventDefault();
            setShown(undefined);
            followLink(shown.address);
          }}
        >
          {shown.address}
        </Link>
      </Paper>
    </Popper>
  );
}
