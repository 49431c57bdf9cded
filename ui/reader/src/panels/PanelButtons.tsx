import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import IconButton from '@mui/material/IconButton';
import Tooltip from '@mui/material/Tooltip';
import { observer } from 'mobx-react-lite';
import type { MouseEvent } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import type { OpenBook } from '../book/openBook.ts';
import { useShortcutLabels } from '../keys/useShortcuts.ts';
import { usePanels } from '../parts/usePanels.ts';
import { SIDE_PANELS, type SidePanelRow } from './panels.table.tsx';

/** Where the book's title needs the room. */
const NARROW = '@media (max-width: 800px)';

/** The contents are named, the others known by their icons. */
export function PanelButtons() {
  return <ButtonRow book={useBookSession().book} />;
}

/** Stays as it is when a page is turned. */
const ButtonRow = observer(function ButtonRow({ book }: { book: OpenBook }) {
  return SIDE_PANELS.filter(({ fits }) => fits?.(book) ?? true).map((row, place) => (
    <PanelButton key={row.id} row={row} isNamed={place === 0} />
  ));
});

function PanelButton({ row, isNamed }: { row: SidePanelRow; isNamed: boolean }) {
  const { id, useLabel, Icon, shortcut } = row;
  const panels = usePanels();
  const label = useLabel();
  const withShortcut = useShortcutLabels();
  const isOpen = panels.open === id;
  const attributes = {
    // A double click opens it, too.
    onClick: ({ detail }: MouseEvent) => detail < 2 && panels.toggle(id),
    'aria-expanded': isOpen,
    'aria-controls': isOpen ? 'reader-panel' : undefined,
  };
  return isNamed ? (
    <Button
      aria-label={label}
      color={isOpen ? 'primary' : 'secondary'}
      startIcon={<Icon />}
      sx={{ [NARROW]: { minWidth: 0, '& .MuiButton-startIcon': { marginInline: 0 } } }}
      {...attributes}
    >
      <Box component="span" sx={{ [NARROW]: { display: 'none' } }}>
        {label}
      </Box>
    </Button>
  ) : (
    <Tooltip title={withShortcut(label, shortcut)}>
      <IconButton aria-label={label} color={isOpen ? 'primary' : 'default'} {...attributes}>
        <Icon />
      </IconButton>
    </Tooltip>
  );
}
