import Box from '@mui/material/Box';
import Drawer from '@mui/material/Drawer';
import IconButton from '@mui/material/IconButton';
import Typography from '@mui/material/Typography';
import { X } from 'lucide-react';
import type { ComponentProps } from 'react';

import { Text, useText } from '../texts/index.ts';
import { ContentsTree } from './ContentsTree.tsx';
import { HEADER_HEIGHT } from './HeaderRow.tsx';

interface ContentsPanelProps extends ComponentProps<typeof ContentsTree> {
  isOpen: boolean;
  onClose: () => void;
}

export function ContentsPanel({ isOpen, onClose, ...tree }: ContentsPanelProps) {
  const say = useText();
  return (
    <Drawer
      open={isOpen}
      onClose={onClose}
      slotProps={{
        paper: {
          'aria-labelledby': 'reader-contents',
          sx: { width: 'min(24rem, 85vw)', bgcolor: 'background.paper' },
        },
        backdrop: { sx: { bgcolor: 'rgb(10 34 42 / 24%)' } },
      }}
    >
      <Box
        sx={{
          display: 'flex',
          alignItems: 'center',
          justifyContent: 'space-between',
          height: HEADER_HEIGHT,
          flex: 'none',
          pl: 2.5,
          pr: 1,
          borderBottom: '1px solid',
          borderColor: 'divider',
        }}
      >
        <Typography id="reader-contents" variant="h4" component="h2">
          <Text id="contents" />
        </Typography>
        <IconButton aria-label={say('close')} onClick={onClose}>
          <X />
        </IconButton>
      </Box>
      <Box sx={{ overflowY: 'auto', flex: 1 }}>
        {tree.entries.length > 0 ? (
          <ContentsTree {...tree} />
        ) : (
          <Typography color="textSecondary" sx={{ p: 2.5 }}>
            <Text id="noContents" />
          </Typography>
        )}
      </Box>
    </Drawer>
  );
}
