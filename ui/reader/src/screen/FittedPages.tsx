import Box from '@mui/material/Box';
import type { PageItem } from '@velmora/pipeline/book-details';
import type { ReactNode } from 'react';

import type { PageView } from '../book/pageViews.ts';
import { BAR_HEIGHT } from '../page/pageStyle.ts';
import { Layer } from './Layer.tsx';
import type { Size } from './useRoom.ts';

/** How a page is drawn: at its own size, as a whole larger or smaller. */
export interface Fitting {
  size: Size;
  scale: number;
}

interface FittedPagesProps {
  view: PageView;
  isShown: boolean;
  /** Size of the stage, into which the pages are fitted. */
  room: Size;
  /** The size for which a page was made; nothing for one that was made for any window. */
  measure: (page: PageItem) => Size | undefined;
  /** Per cent of the size that fits. */
  size: number;
  /** Two pages could stand here: one that is alone keeps the side that the book gives it. */
  isSpread: boolean;
  isRightToLeft: boolean;
  /** What the pages are called. */
  name: string;
  drawPage: (page: PageItem, fitting: Fitting) => ReactNode;
}

const MARGIN = 16;

/** The fold between the two pages of a spread. */
const SPINE = {
  content: '""',
  position: 'absolute',
  insetBlock: 0,
  width: 40,
  background: 'linear-gradient(90deg, transparent, rgb(0 0 0 / 7%) 50%, transparent)',
  pointerEvents: 'none',
};

/** Pages that keep their layout, scaled to the stage; those of a spread to the same height. */
export function FittedPages(props: FittedPagesProps) {
  const { view, isShown, room, measure, size, isSpread, isRightToLeft, name, drawPage } = props;
  const space = {
    width: Math.max(room.width - 2 * MARGIN, 1),
    height: Math.max(room.height - BAR_HEIGHT - 2 * MARGIN, 1),
  };
  const sizes = view.pages.map(measure);
  // One that was made for any size is as large as the page that it faces.
  const sheets = sizes.map((one) => one ?? sizes.find(Boolean) ?? space);
  const isPair = sheets.length > 1;
  const emptySide = isSpread && !isPair ? findEmptySide(view.pages[0]) : undefined;
  const breadth = sheets.reduce((sum, sheet) => sum + breadthOf(sheet), 0) * (emptySide ? 2 : 1);
  const height = (Math.min(space.height, space.width / breadth) * size) / 100;
  return (
    <Layer
      isShown={isShown}
      component="section"
      aria-label={name}
      tabIndex={size > 100 ? 0 : -1}
      sx={{ bottom: BAR_HEIGHT, display: 'flex', overflow: 'auto', p: `${MARGIN}px` }}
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
          ...(isPair && { '&::after': { ...SPINE, insetInlineStart: breadthOf(sheets[0]!) * height - 20 } }),
          ...(emptySide && {
            transform: `translateX(${emptySide === (isRightToLeft ? 'end' : 'start') ? 50 : -50}%)`,
          }),
        }}
      >
        {view.pages.map((page, place) => {
          const made = sheets[place]!;
          const scale = height / made.height;
          return (
            <Box
              key={page.id}
              dir="ltr"
              sx={{ position: 'relative', width: made.width * scale, height, overflow: 'hidden' }}
            >
              {drawPage(page, { size: made, scale })}
            </Box>
          );
        })}
      </Box>
    </Layer>
  );
}

/** For each pixel of its height. */
function breadthOf({ width, height }: Size): number {
  return width / height;
}

/** On which side, in the order of reading, the neighbour of a page that is alone is missing. */
function findEmptySide(page: PageItem | undefined): 'start' | 'end' | undefined {
  if (page?.spread === 'first') return 'end';
  return page?.spread === 'second' ? 'start' : undefined;
}
