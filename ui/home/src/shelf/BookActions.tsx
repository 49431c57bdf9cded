import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import IconButton from '@mui/material/IconButton';
import Menu from '@mui/material/Menu';
import MenuItem from '@mui/material/MenuItem';
import type { CourseEntry, DownloadStage } from '@velmora/pipeline/downloads';
import { BookOpen, Download, EllipsisVertical, type LucideIcon, RotateCw, Trash2, X } from 'lucide-react';
import { useId, useLayoutEffect, useRef, useState } from 'react';

import { Text, useText } from '../texts/index.ts';

export interface BookCommands {
  open: (book: CourseEntry) => void;
  download: (book: CourseEntry) => void;
  cancel: (book: CourseEntry) => void;
  /** Asks before it removes anything. */
  remove: (book: CourseEntry) => void;
}

interface MainAction {
  text: 'shelf.read' | 'shelf.download' | 'shelf.cancel' | 'shelf.tryAgain';
  command: keyof BookCommands;
  Icon: LucideIcon;
}

const READ: MainAction = { text: 'shelf.read', command: 'open', Icon: BookOpen };
const DOWNLOAD: MainAction = { text: 'shelf.download', command: 'download', Icon: Download };
const CANCEL: MainAction = { text: 'shelf.cancel', command: 'cancel', Icon: X };

const MAIN_ACTIONS: Record<DownloadStage, MainAction> = {
  removed: DOWNLOAD,
  waiting: CANCEL,
  downloading: CANCEL,
  extracting: CANCEL,
  ready: READ,
  failed: { text: 'shelf.tryAgain', command: 'download', Icon: RotateCw },
};

/** A click anywhere on the card gets the book. */
const STRETCHED = { position: 'static', '&::after': { content: '""', position: 'absolute', inset: 0 } };

interface BookActionsProps {
  book: CourseEntry;
  stage: DownloadStage;
  isActive: boolean;
  isOnline: boolean;
  titleId: string;
  commands: BookCommands;
}

/** What can be done with the book now. The main button stays the same element, and keeps the focus, throughout. */
export function BookActions({ book, stage, isActive, isOnline, titleId, commands }: BookActionsProps) {
  const buttonId = useId();
  const { text, command, Icon } = MAIN_ACTIONS[stage];
  const isOutOfReach = command === 'download' && !isOnline;
  if (!isActive && stage !== 'ready') return null;

  return (
    <Box sx={{ display: 'flex', alignItems: 'center', gap: 0.5, minHeight: '2.25rem' }}>
      {isActive && (
        <Button
          id={buttonId}
          data-stretched={(command !== 'cancel' && !isOutOfReach) || undefined}
          aria-labelledby={`${buttonId} ${titleId}`}
          variant={command === 'open' ? 'contained' : 'outlined'}
          color={command === 'cancel' ? 'secondary' : 'primary'}
          startIcon={<Icon aria-hidden />}
          // Looks and acts disabled, but keeps the focus when the connection goes.
          className={isOutOfReach ? 'Mui-disabled' : undefined}
          aria-disabled={isOutOfReach}
          onClick={(event) => {
            // The second half of a double click must not cancel what the first half began.
            const isStray = command === 'cancel' && event.detail > 1;
            if (!isStray && !isOutOfReach) commands[command](book);
          }}
          // A fade between two actions would pass through a colour of neither.
          sx={{ transition: 'none', ...(command !== 'cancel' && STRETCHED) }}
        >
          <Text id={text} />
        </Button>
      )}
      {stage === 'ready' && <MoreOptions titleId={titleId} onRemove={() => commands.remove(book)} />}
    </Box>
  );
}

function MoreOptions({ titleId, onRemove }: { titleId: string; onRemove: () => void }) {
  const say = useText();
  const button = useRef<HTMLButtonElement>(null);
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const label = say('shelf.moreOptions');

  useLayoutEffect(() => {
    const own = button.current;
    return () => {
      if (own === document.activeElement) (own?.previousElementSibling as HTMLElement | null)?.focus();
    };
  }, []);

  return (
    <>
      <IconButton
        ref={button}
        aria-label={label}
        aria-describedby={titleId}
        aria-haspopup="menu"
        aria-expanded={anchor !== null}
        onClick={(event) => setAnchor(event.currentTarget)}
        sx={{ zIndex: 1 }}
      >
        <EllipsisVertical aria-hidden />
      </IconButton>
      <Menu
        open={anchor !== null}
        anchorEl={anchor}
        onClose={() => setAnchor(null)}
        slotProps={{ list: { 'aria-label': label } }}
      >
        <MenuItem
          onClick={() => {
            setAnchor(null);
            onRemove();
          }}
          sx={{ gap: 1.5 }}
        >
          <Trash2 aria-hidden />
          <Text id="shelf.remove" />
        </MenuItem>
      </Menu>
    </>
  );
}
