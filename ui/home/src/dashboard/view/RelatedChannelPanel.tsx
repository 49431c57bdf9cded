import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Chip from '@mui/material/Chip';
import Typography from '@mui/material/Typography';
import { ExternalLink } from 'lucide-react';

import type { RelatedChannelCard } from '../model/heroRecord.ts';
import { Text } from '../texts/index.ts';
import { ChannelPicture } from './ChannelPicture.tsx';
import { SIDE_PANEL } from './panelStyles.ts';

/** A channel that comes close to a book without one of its own. */
export function RelatedChannelPanel({ card, onOpen }: { card: RelatedChannelCard; onOpen: () => void }) {
  return (
    <Box sx={SIDE_PANEL} data-componentid="RELATED_CHANNEL">
      <Typography variant="h4" component="h3">
        {card.title}
      </Typography>
      <ChannelPicture address={card.thumbnailUrl} />
      <Box sx={{ display: 'flex', alignItems: 'center', gap: 1, mb: 1.5 }}>
        <Typography variant="subtitle2" component="p">
          {card.channelTitle}
        </Typography>
        <Chip size="small" label={card.badgeText} />
      </Box>
      <Button
        variant="outlined"
        startIcon={<ExternalLink aria-hidden />}
        onClick={onOpen}
        sx={{ alignSelf: 'start' }}
      >
        <Text id="openSite" values={{ channel: card.channelTitle }} />
      </Button>
    </Box>
  );
}
