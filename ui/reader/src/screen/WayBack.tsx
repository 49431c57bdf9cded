import Chip from '@mui/material/Chip';
import { Undo2 } from 'lucide-react';

import { useKeysInside } from '../keys/useKeysInside.ts';
import { BAR_HEIGHT } from '../page/pageStyle.ts';
import { Text } from '../texts/index.ts';

interface WayBackProps {
  /** Name of the page on which the reader followed a link. */
  place: string;
  onFollow: () => void;
  onDismiss: () => void;
}

export function WayBack({ place, onFollow, onDismiss }: WayBackProps) {
  return (
    <Chip
      // The keys that press it go back to where they were.
      ref={useKeysInside(false)}
      icon={<Undo2 size="1rem" />}
      color="primary"
      label={<Text id="backTo" values={{ place }} />}
      onClick={onFollow}
      onDelete={onDismiss}
      sx={{
        position: 'absolute',
        bottom: BAR_HEIGHT + 16,
        insetInlineStart: 24,
        maxWidth: '60%',
        boxShadow: 8,
      }}
    />
  );
}
