import Button from '@mui/material/Button';
import IconButton from '@mui/material/IconButton';
import Paper from '@mui/material/Paper';
import Stack from '@mui/material/Stack';
import Typography from '@mui/material/Typography';
import { X } from 'lucide-react';
import type { ReactNode } from 'react';

import { useKeysInside } from '../keys/useKeysInside.ts';
import { holdArrowKeys } from '../keys/usePageKeys.ts';
import { HEADER_HEIGHT } from '../parts/HeaderRow.tsx';
import { useText } from './texts/index.ts';

interface SideCardProps {
  title: string;
  /** Selects the one that takes the keys. */
  firstField?: string;
  onDone: () => void;
  /** Escape and the cross do the same as "Done" unless this is given. */
  onLeave?: () => void;
  /** Absent for what isn't stored yet, and for what belongs to others. */
  onDelete?: () => void;
  children: ReactNode;
}

/** Stands beside the text, which can be read on meanwhile. */
export function SideCard(props: SideCardProps) {
  const { title, firstField = 'textarea:enabled', onDone, onLeave = onDone, onDelete, children } = props;
  const say = useText();
  const card = useKeysInside(true, firstField);
  return (
    <Paper
      ref={card}
      component="section"
      tabIndex={-1}
      aria-label={title}
      elevation={8}
      onKeyDown={(event) => {
        holdArrowKeys(event);
        const isDone = event.key === 'Enter' && event.ctrlKey;
        if (event.key !== 'Escape' && !isDone) return;
        event.stopPropagation();
        if (isDone) onDone();
        else onLeave();
      }}
      sx={{
        position: 'absolute',
        zIndex: 'drawer',
        top: `calc(${HEADER_HEIGHT} + 16px)`,
        insetInlineEnd: 24,
        boxSizing: 'border-box',
        width: 'min(20.5rem, calc(100% - 48px))',
        maxHeight: `calc(100% - ${HEADER_HEIGHT} - 32px)`,
        overflowY: 'auto',
        p: 2,
        outline: 'none',
        bgcolor: 'surface.raised',
      }}
    >
      <Stack spacing={2}>
        <Stack direction="row" sx={{ alignItems: 'center', justifyContent: 'space-between' }}>
          <Typography variant="h4" component="h2">
            {title}
          </Typography>
          <IconButton size="small" edge="end" aria-label={say('close')} onClick={() => onLeave()}>
            <X size="1.1rem" />
          </IconButton>
        </Stack>
        {children}
        <Stack direction="row" spacing={1} sx={{ justifyContent: 'flex-end' }}>
          {onDelete && (
            <Button color="secondary" onClick={onDelete}>
              {say('delete')}
            </Button>
          )}
          <Button variant="contained" onClick={() => onDone()}>
            {say('done')}
          </Button>
        </Stack>
      </Stack>
    </Paper>
  );
}
