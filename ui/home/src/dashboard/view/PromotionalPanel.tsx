import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';
import { ExternalLink } from 'lucide-react';

import { Text } from '../texts/index.ts';
import { ChannelPicture } from './ChannelPicture.tsx';
import type { HeroData } from './heroProps.ts';
import { SIDE_PANEL } from './panelStyles.ts';

interface PromotionalPanelProps {
  card: NonNullable<HeroData['promotionalCard']>;
  onOpen: () => void;
}

/** What the study videos would add, for those whose plan lacks them. */
export function PromotionalPanel({ card, onOpen }: PromotionalPanelProps) {
  return (
    <Box sx={SIDE_PANEL}>
      <Typography variant="h4" component="h3">
        {card.title}
      </Typography>
      <ChannelPicture address={card.image} />
      <Typography variant="body2" color="textSecondary" sx={{ mb: 2 }}>
        {card.description}
      </Typography>
      <Button
        variant="outlined"
        startIcon={<ExternalLink aria-hidden />}
        onClick={onOpen}
        sx={{ alignSelf: 'start' }}
      >
        <Text id="getIt" />
      </Button>
    </Box>
  );
}
