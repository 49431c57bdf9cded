import Slider from '@mui/material/Slider';
import { observer } from 'mobx-react-lite';
import { type CSSProperties, useState } from 'react';

import type { ReaderAction } from '../analytics/analyticsEvents.table.ts';
import { reportAction } from '../analytics/reportAction.ts';
import { useBookSession } from '../book/bookSession.ts';
import { bookNotes } from '../notes/bookNotes.ts';
import { BAR_HEIGHT } from '../page/pageStyle.ts';
import { useText } from '../texts/index.ts';

/** How far the reader is in the book, and where the bookmarks are. Drawn along, it leads to any page. */
export const Scrubber = observer(function Scrubber() {
  const say = useText();
  const { book, view, names, goTo } = useBookSession();
  const pages = book.details.pagePlaylist;
  const last = pages.length - 1;
  // In a right-to-left book the first page lies at the right.
  const turn = (place: number) => (book.isRightToLeft ? last - place : place);
  const here = turn(view.pages[0]?.index ?? 0);
  const [drawn, setDrawn] = useState<number>();
  if (last < 1 || view.index < 0) return null;

  const marked = new Set(bookNotes.bookmarks.map(({ pageId }) => pageId));
  const marks = pages.filter(({ id }) => marked.has(id)).map(({ index }) => ({ value: turn(index) }));
  const nameOf = (place: number) => {
    const page = pages[turn(place)];
    return page ? names.namePage(page) : '';
  };
  return (
    <Slider
      size="small"
      track={book.isRightToLeft ? 'inverted' : 'normal'}
      min={0}
      max={last}
      marks={marks}
      value={drawn ?? here}
      aria-label={say('placeInBook')}
      getAriaValueText={nameOf}
      valueLabelDisplay="auto"
      valueLabelFormat={nameOf}
      onChange={(_event, place) => setDrawn(place as number)}
      onChangeCommitted={(_event, place) => {
        setDrawn(undefined);
        const page = pages[turn(place as number)];
        if (!page || place === here) return;
        reportAction(marked.has(page.id) ? 'scrubberBookmark' : findAction(page.index - turn(here)));
        goTo(page.id);
      }}
      style={{ '--place': (drawn ?? here) / last } as CSSProperties}
      sx={STYLE}
    />
  );
});

/** What a way of so many pages is called in reports. */
function findAction(pages: number): ReaderAction {
  if (pages === 1) return 'scrubberForward';
  return pages === -1 ? 'scrubberBackward' : 'scrubberGoToPage';
}

const STYLE = {
  position: 'absolute',
  insetInline: 0,
  bottom: BAR_HEIGHT - 1,
  width: 'auto',
  height: 2,
  p: 0,
  // Over the bar, too, whose edge would cut the thumb.
  zIndex: 11,
  borderRadius: 0,
  // It leaves together with the bar, on whose edge it lies.
  '.navigation.nav-down ~ &': { visibility: 'hidden' },
  '.MuiSlider-rail': { opacity: 0 },
  // What lies at the left of the place is still to be read.
  '&.MuiSlider-trackInverted .MuiSlider-rail': { opacity: 1 },
  '&.MuiSlider-trackInverted .MuiSlider-track': { bgcolor: 'background.paper', border: 0 },
  '.MuiSlider-mark': { width: 6, height: 6, borderRadius: '50%', bgcolor: 'primary.main', opacity: 1 },
  '.MuiSlider-thumb': { width: 10, height: 10, opacity: 0 },
  '&:hover .MuiSlider-thumb, .MuiSlider-thumb.Mui-focusVisible, .MuiSlider-thumb.Mui-active': { opacity: 1 },
  // The name of the place moves along its thumb, so that it is whole at both ends of the window.
  '.MuiSlider-valueLabel': {
    left: '50%',
    translate: 'calc(var(--place) * -100%)',
    '&::before': { display: 'none' },
  },
  // A hair is hard to hit.
  '&::after': { content: '""', position: 'absolute', inset: '-6px 0 -4px' },
} as const;
