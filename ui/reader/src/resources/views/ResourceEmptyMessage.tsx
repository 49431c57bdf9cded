import Box from '@mui/material/Box';
import Typography from '@mui/material/Typography';
import { FileSearch } from 'lucide-react';

import { Text, type TextId } from '../texts/index.ts';

export function ResourceEmptyMessage({ heading, description }: { heading: TextId; description: TextId }) {
  return (
    <Box
      component="output"
      sx={{ display: 'flex', flexDirection: 'column', alignItems: 'center', pt: '50px', px: '20px' }}
    >
      <Typography variant="h3" component="h3" sx={{ fontSize: 22, fontWeight: 600 }}>
        <Text id={heading} />
      </Typography>
      <Typography sx={{ mt: 1, mb: 3, textAlign: 'center' }}>
        <Text id={description} />
      </Typography>
      <Box
        component={FileSearch}
        aria-hidden
        sx={{ width: 72, height: 72, color: 'text.disabled' }}
        strokeWidth={1}
      />
    </Box>
  );
}
