import Box from '@mui/material/Box';
import type { PageItem } from '@velmora/pipeline/book-details';
import type { ReactNode } from 'react';

import type { PageView } from '../book/pageViews.ts';
import { Layer } from './Layer.tsx';
import type { Size } from './useRoom.ts';

interface FittedPagesProps {
  view: PageView;
  isShown: boolean;
  /** Of the stage, and of one page as it was made. */
  room: Size;
  page: Size;
  /** Per cent of the size that fits. */
  size: number;
  isRightToLeft: boolean;
  /** What the pages are called. */
  name: string;
  drawPage: (page: PageItem, scale: number) => ReactNode;
}

const MARGIN = 16;

/** The fold between the two pages of a spread. */
const SPINE = {
  content: '""',
  position: 'absolute',
  inset: '0 calc(50% - 20px)',
  background: 'linear-gradient(90deg, transparent, rgb(0 0 0 / 7%) 50%, transparent)',
  pointerEvents: 'none',
};

/** Pages that keep their layout, scaled to the stage. */
export function FittedPages(props: FittedPagesProps) {
  const { view, isShown, room, page: made, size, isRightToLeft, name, drawPage } = props;
  const isSpread = view.pages.length > 1;
  const fitting = Math.min(
    (room.width - 2 * MARGIN) / (made.width * view.pages.length),
    (room.height - 2 * MARGIN) / made.height,
  );
  const scale = (Math.max(fitting, 0.05) * size) / 100;
  return (
    <Layer
      isShown={isShown}
      component="section"
      aria-label={name}
      tabIndex={size > 100 ? 0 : -1}
      sx={{ display: 'flex', overflow: 'auto', p: `${MARGIN}px` }}
    >
      <Box
        dir={isRightToLeft ? 'rtl' : 'ltr'}
        sx={{
          position: 'relative',
          display: 'flex',
          flex: 'none',
          m: 'auto',
          boxShadow: 8,
          bgcolor: 'background.paper',
          ...(isSpread && { '&::after': SPINE }),
        }}
      >
        {view.pages.map((page) => (
          <Box
            key={page.id}
            dir="ltr"
            sx={{ width: made.width * scale, height: made.height * scale, overflow: 'hidden' }}
          >
            {drawPage(page, scale)}
          </Box>
        ))}
      </Box>
    </Layer>
  );
}
