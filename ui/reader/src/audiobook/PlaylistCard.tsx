import Box from '@mui/material/Box';
import IconButton from '@mui/material/IconButton';
import Paper from '@mui/material/Paper';
import { mediaComponents } from '@velmora/media/components';
import { Maximize2, Minimize2, X } from 'lucide-react';
import { type ComponentProps, lazy, useState } from 'react';

import { BAR_HEIGHT } from '../page/pageStyle.ts';
import { useText } from './texts/index.ts';

const AudioPlaylist = lazy(async () => ({ default: await mediaComponents.AudioPlaylist() }));

/** The player where there is no room for it beside the text. */
export function PlaylistCard({
  onClose,
  ...playlist
}: ComponentProps<typeof AudioPlaylist> & { onClose: () => void }) {
  const say = useText();
  const [expanded, setExpanded] = useState(true);
  const Fold = expanded ? Minimize2 : Maximize2;
  return (
    <Paper
      component="section"
      aria-label={say('audiobook')}
      elevation={8}
      sx={{
        position: 'absolute',
        zIndex: 'drawer',
        insetInlineEnd: 16,
        bottom: BAR_HEIGHT + 16,
        display: 'flex',
        flexDirection: 'column',
        width: expanded ? 'min(22rem, calc(100% - 32px))' : '5rem',
        height: expanded ? '24rem' : '18rem',
        maxHeight: `calc(100% - ${BAR_HEIGHT + 32}px)`,
        overflow: 'hidden',
        bgcolor: 'background.paper',
      }}
    >
      <Box sx={{ display: 'flex', justifyContent: 'flex-end', flex: 'none' }}>
        <IconButton aria-label={say(expanded ? 'fold' : 'unfold')} onClick={() => setExpanded(!expanded)}>
          <Fold />
        </IconButton>
        <IconButton aria-label={say('closePlayer')} onClick={onClose}>
          <X />
        </IconButton>
      </Box>
      <Box sx={{ flex: 1, minHeight: 0, overflow: 'auto' }}>
        <AudioPlaylist {...playlist} isMinimized={!expanded} />
      </Box>
    </Paper>
  );
}
