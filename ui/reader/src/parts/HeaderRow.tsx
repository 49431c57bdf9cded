import Box from '@mui/material/Box';
import IconButton from '@mui/material/IconButton';
import Tooltip from '@mui/material/Tooltip';
import Typography from '@mui/material/Typography';
import { ArrowLeft } from 'lucide-react';
import { type ReactNode, useRef } from 'react';

import { useText } from '../texts/index.ts';

export const HEADER_HEIGHT = '3.5rem';

/** Where the tools need the room of the title. */
const NARROW = '@media (max-width: 640px)';

interface HeaderRowProps {
  title?: string;
  subtitle?: string;
  /** The user is reading: the tools fade until they are wanted. */
  isCalm?: boolean;
  onLeave: () => void;
  start?: ReactNode;
  end?: ReactNode;
}

/** The reader's upper bar, which stands before the book is open. */
export function HeaderRow({ title, subtitle, isCalm = false, onLeave, start, end }: HeaderRowProps) {
  const say = useText();
  /** A finger came down on tools that had faded: it meant to see them. */
  const isUnseen = useRef(false);
  const toShelf = say('toShelf');
  const tools = {
    display: 'flex',
    alignItems: 'center',
    gap: 0.5,
    opacity: isCalm ? 0 : 1,
    transition: 'opacity 0.25s',
    'header:hover &, header:focus-within &, header:has([aria-haspopup][aria-expanded="true"]) &': {
      opacity: 1,
    },
  };
  return (
    <Box
      component="header"
      onPointerDownCapture={({ currentTarget, pointerType }) => {
        const { opacity } = getComputedStyle(currentTarget.firstElementChild!);
        isUnseen.current = pointerType === 'touch' && opacity === '0';
      }}
      onClickCapture={(event) => {
        // The second half of a double click must not close what the first half has opened. Popovers are elsewhere.
        const isOwn = event.currentTarget.contains(event.target as Node);
        if (isOwn && event.detail > (isUnseen.current ? 0 : 1)) event.stopPropagation();
      }}
      sx={{
        display: 'grid',
        // The title stays in the middle as tools come and go, as long as there is room.
        gridTemplateColumns: 'minmax(max-content, 1fr) minmax(0, auto) minmax(max-content, 1fr)',
        alignItems: 'center',
        gap: 2,
        height: HEADER_HEIGHT,
        boxSizing: 'border-box',
        px: 1.5,
        borderBottom: '1px solid',
        borderColor: 'divider',
        [NARROW]: { display: 'flex', gap: 0, px: 0.25 },
      }}
    >
      <Box
        onFocus={({ target }) => {
          // The browser leaves one that is half in sight where it is. Under a pointer it has to stay.
          if (target.matches(':focus-visible'))
            target.scrollIntoView({ block: 'nearest', inline: 'nearest' });
        }}
        sx={{
          ...tools,
          // The tools that still have no room are scrolled to. The frame of a focused one has some inside.
          [NARROW]: {
            gap: 0,
            p: 0.75,
            scrollPadding: 6,
            overflowX: 'auto',
            scrollbarWidth: 'none',
            '& > *': { flex: 'none' },
          },
        }}
      >
        <Tooltip title={toShelf}>
          <IconButton aria-label={toShelf} onClick={onLeave}>
            <ArrowLeft />
          </IconButton>
        </Tooltip>
        {start}
      </Box>
      <Box sx={{ textAlign: 'center', minWidth: 0, [NARROW]: { flex: 1 } }}>
        <Typography variant="subtitle2" component="h1" noWrap dir="auto">
          {title}
        </Typography>
        <Typography variant="caption" component="p" noWrap dir="auto" color="textSecondary">
          {subtitle}
        </Typography>
      </Box>
      <Box sx={{ ...tools, justifyContent: 'flex-end', [NARROW]: { flex: 'none', gap: 0 } }}>{end}</Box>
    </Box>
  );
}
