import Popover from '@mui/material/Popover';
import { useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import type { PopupItem } from '../frame/learningContext.ts';
import { holdArrowKeys } from '../keys/usePageKeys.ts';
import { usePageMessage } from '../messages/pageMessages.ts';
import { placeInWindow, type WindowPlace } from '../messages/placeInWindow.ts';
import { useLeaveWithPage } from '../messages/useLeaveWithPage.ts';
import { useReturnToPage } from '../messages/useReturnToPage.ts';
import { Explanation, type ExplanationKind } from './Explanation.tsx';
import { OutsideLink } from './OutsideLink.tsx';

interface Shown {
  kind: ExplanationKind;
  item: PopupItem;
  place: WindowPlace;
}

const GAP = 6;

/** Explains terms, notes, sources and outside links beside the words that lead there. */
export function ReferencePopups() {
  const session = useBookSession();
  const [shown, setShown] = useState<Shown>();
  const [isOpen, setOpen] = useState(false);
  const rememberOpener = useReturnToPage(isOpen);
  usePageMessage('referencePopup', ({ kind, item, place }, frame) => {
    if (kind === 'externallinkpopup' || !item) return;
    setShown({ kind, item, place: placeInWindow(frame, place) });
    rememberOpener(frame);
    setOpen(true);
  });
  const close = () => setOpen(false);
  useLeaveWithPage(close);
  // There is more room on the one side or the other.
  const isBelow = shown !== undefined && shown.place.bottom < window.innerHeight * 0.6;
  return (
    <>
      {shown && (
        <Popover
          open={isOpen}
          disableRestoreFocus
          onClose={close}
          anchorReference="anchorPosition"
          anchorPosition={{
            left: shown.place.left,
            top: isBelow ? shown.place.bottom + GAP : shown.place.top - GAP,
          }}
          transformOrigin={{ vertical: isBelow ? 'top' : 'bottom', horizontal: 'left' }}
          slotProps={{
            paper: {
              role: 'dialog',
              'aria-modal': true,
              'aria-labelledby': 'explanation-kind explanation-term',
              onKeyDown: holdArrowKeys,
              sx: { width: 'min(26rem, 90vw)' },
            },
          }}
        >
          <Explanation
            kind={shown.kind}
            item={shown.item}
            onClose={close}
            onLink={(address) => {
              close();
              session.followLink(address);
            }}
            onTool={({ use, takesKeys }) => {
              if (takesKeys) rememberOpener();
              close();
              use(shown.item, session);
            }}
          />
        </Popover>
      )}
      <OutsideLink />
    </>
  );
}
