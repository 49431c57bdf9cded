import Box from '@mui/material/Box';
import { Bookmark } from 'lucide-react';
import { observer } from 'mobx-react-lite';

import { HEADER_HEIGHT } from '../parts/HeaderRow.tsx';
import { useBookmarks } from './useBookmarks.ts';

/** Hangs over the page while a bookmark is in sight. The button in the header says so in words. */
export const Ribbon = observer(function Ribbon() {
  const { here } = useBookmarks();
  return (
    here.length > 0 && (
      <Box
        aria-hidden
        sx={{
          position: 'absolute',
          // Its round upper end is behind the header.
          top: `calc(${HEADER_HEIGHT} - 6px)`,
          clipPath: 'inset(6px 0 0)',
          insetInlineEnd: 28,
          color: 'primary.main',
          pointerEvents: 'none',
        }}
      >
        <Bookmark fill="currentColor" size="1.75rem" />
      </Box>
    )
  );
});
