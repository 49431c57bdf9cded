import Tooltip from '@mui/material/Tooltip';
import { type ReactNode, type SyntheticEvent, useState } from 'react';

const BLACK = { tooltip: { sx: { bgcolor: '#000' } }, arrow: { sx: { color: '#000' } } };

/** Shows what lies in `data-hint` of the element under the pointer or the keys; one tooltip serves all entries. */
export function ResourceHints({ children }: { children: ReactNode }) {
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const follow = ({ target }: SyntheticEvent) =>
    setAnchor((target as Element).closest<HTMLElement>('[data-hint]'));
  const hide = () => setAnchor(null);
  return (
    <div role="presentation" onMouseOver={follow} onFocus={follow} onMouseLeave={hide} onBlur={hide}>
      {children}
      {anchor && (
        <Tooltip
          open
          arrow
          title={anchor.dataset.hint}
          slotProps={{ ...BLACK, popper: { anchorEl: anchor, disablePortal: false } }}
        >
          <span />
        </Tooltip>
      )}
    </div>
  );
}
