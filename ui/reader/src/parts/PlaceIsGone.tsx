import Typography from '@mui/material/Typography';

import { Text } from '../texts/index.ts';

/** Stands under a note whose page a new version of the book doesn't have. */
export function PlaceIsGone() {
  return (
    <Typography component="span" variant="caption" color="textSecondary" sx={{ display: 'block' }}>
      <Text id="placeIsGone" />
    </Typography>
  );
}
