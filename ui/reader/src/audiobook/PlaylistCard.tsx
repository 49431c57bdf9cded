import Box from '@mui/material/Box';
import IconButton from '@mui/material/IconButton';
import Paper from '@mui/material/Paper';
import { Floating } from '@velmora/framework/floating';
import { textFace } from '@velmora/framework/theme';
import { mediaComponents } from '@velmora/media/components';
import { Maximize2, Minimize2, X } from 'lucide-react';
import { type ComponentProps, lazy, useState } from 'react';

import { useKeysInside } from '../keys/useKeysInside.ts';
import { useText } from './texts/index.ts';

const AudioPlaylist = lazy(async () => ({ default: await mediaComponents.AudioPlaylist() }));

/** The player where there is no room for it beside the text. */
export function PlaylistCard({
  onClose,
  takesKeys,
  ...playlist
}: ComponentProps<typeof AudioPlaylist> & { onClose: () => void; takesKeys: boolean }) {
  const say = useText();
  const card = useKeysInside(takesKeys);
  const [expanded, setExpanded] = useState(true);
  const Fold = expanded ? Minimize2 : Maximize2;
  return (
    <Floating onClose={onClose} width={expanded ? '22rem' : '5rem'} least={240}>
      <Paper
        ref={card}
        component="section"
        tabIndex={-1}
        aria-label={say('audiobook')}
        elevation={8}
        sx={{
          '--media-font': textFace,
          display: 'flex',
          flexDirection: 'column',
          height: expanded ? '24rem' : '18rem',
          overflow: 'hidden',
          outline: 'none',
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
    </Floating>
  );
}
