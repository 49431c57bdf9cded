import Box from '@mui/material/Box';
import { STOP } from '@velmora/framework/keys';
import { type ReactNode, useEffect, useRef } from 'react';

interface PlaceEntryProps {
  /** The entry under which the reader is. */
  isCurrent?: boolean;
  onChoose: () => void;
  children: ReactNode;
  /** Id of the children's text, for buttons that do something with it. */
  textId?: string;
  /** Beside the text, such as a page's number. */
  end?: ReactNode;
  /** Buttons of their own. */
  actions?: ReactNode;
}

/** A place in the book as a panel lists it; choosing it leads there. */
export function PlaceEntry({ isCurrent = false, onChoose, children, textId, end, actions }: PlaceEntryProps) {
  const element = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    if (isCurrent) element.current?.scrollIntoView({ block: 'nearest' });
  }, [isCurrent]);
  return (
    <Box sx={ENTRY} data-current={isCurrent || undefined}>
      <button type="button" ref={element} {...STOP} aria-current={isCurrent || undefined} onClick={onChoose}>
        <span id={textId} dir="auto">
          {children}
        </span>
        {end && <small>{end}</small>}
      </button>
      {actions}
    </Box>
  );
}

/** Thousands may be listed: those out of sight cost nothing. */
const ENTRY = {
  display: 'flex',
  alignItems: 'center',
  pr: 1,
  contentVisibility: 'auto',
  containIntrinsicSize: 'auto 60px',
  borderInlineStart: '3px solid transparent',
  '&:hover': { bgcolor: 'action.hover' },
  '&[data-current]': { bgcolor: 'surface.tinted', borderColor: 'primary.main' },
  '> button:first-of-type': {
    flex: 1,
    minWidth: 0,
    display: 'flex',
    gap: 1.5,
    alignItems: 'baseline',
    // With the border, in line with the headings.
    pl: '17px',
    pr: 1,
    py: 1,
    border: 0,
    bgcolor: 'transparent',
    color: 'text.primary',
    font: 'inherit',
    typography: 'body2',
    textAlign: 'start',
    cursor: 'pointer',
    scrollMarginBlock: '8rem 1rem',
    '&:focus-visible': { outlineOffset: '-3px' },
    '> span': { flex: 1, minWidth: 0, overflowWrap: 'anywhere' },
    small: { typography: 'caption', color: 'text.secondary' },
  },
} as const;
