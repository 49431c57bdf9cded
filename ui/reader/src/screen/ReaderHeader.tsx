import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import IconButton from '@mui/material/IconButton';
import Tooltip from '@mui/material/Tooltip';
import { lazy, memo, type MouseEvent, Suspense } from 'react';

import { reportAction } from '../analytics/reportAction.ts';
import { useBookSession } from '../book/bookSession.ts';
import { isFixedBook, type OpenBook } from '../book/openBook.ts';
import { findPageBreak } from '../book/pageViews.ts';
import type { ReadingStyle } from '../book/readingStyle.ts';
import type { ViewSettings } from '../book/viewSettings.ts';
import { useShortcutLabels } from '../keys/useShortcuts.ts';
import { SIDE_PANELS, type SidePanelRow } from '../panels/panels.table.tsx';
import { HeaderRow } from '../parts/HeaderRow.tsx';
import { usePanels } from '../parts/usePanels.ts';
import { GoToPage } from './GoToPage.tsx';
import { StyleOptions } from './StyleOptions.tsx';
import { ViewMenu } from './ViewMenu.tsx';

/** Comes with the notes, which no first page waits for. */
const BookmarkButton = lazy(async () => ({
  default: (await import('../bookmarks/BookmarkButton.tsx')).BookmarkButton,
}));

const AudiobookButton = lazy(async () => ({
  default: (await import('../audiobook/AudiobookButton.tsx')).AudiobookButton,
}));

interface ReaderHeaderProps {
  /** The reader is reading: the tools fade until they are wanted. */
  isCalm: boolean;
  settings: ViewSettings;
  onSettings: (settings: ViewSettings) => void;
  onStyle: (style: Partial<ReadingStyle>) => void;
  onLeave: () => void;
}

export function ReaderHeader({ isCalm, settings, onSettings, onStyle, onLeave }: ReaderHeaderProps) {
  const { book, names, section, view, style, goTo } = useBookSession();
  return (
    <HeaderRow
      title={book.details.title || book.details.title2}
      subtitle={section?.label}
      isCalm={isCalm}
      onLeave={() => {
        reportAction('launchHome');
        onLeave();
      }}
      start={
        <>
          <PanelButtons book={book} />
          <Suspense>
            <AudiobookButton />
          </Suspense>
        </>
      }
      end={
        <>
          <Suspense fallback={<Box sx={{ width: 40 }} />}>
            <BookmarkButton />
          </Suspense>
          <GoToPage
            pages={book.details.pagePlaylist}
            onChoose={({ id, pagenumber }, number) => {
              reportAction('goToPage');
              const reveal = (page: Document) => findPageBreak(page, number);
              goTo(id, number === pagenumber ? {} : { reveal });
            }}
          >
            {names.namePosition(view)}
          </GoToPage>
          <ViewMenu
            {...settings}
            isFixed={isFixedBook(book)}
            hasPageImages={book.hasPageImages}
            onChange={onSettings}
          >
            <StyleOptions {...style} hasFonts={!isFixedBook(book)} onChange={onStyle} />
          </ViewMenu>
        </>
      }
    />
  );
}

/** The contents are named, the others known by their icons. They stay as they are when a page is turned. */
const PanelButtons = memo(function PanelButtons({ book }: { book: OpenBook }) {
  return SIDE_PANELS.filter(({ fits }) => fits?.(book) ?? true).map((row, place) => (
    <PanelButton key={row.id} row={row} isNamed={place === 0} />
  ));
});

function PanelButton({ row, isNamed }: { row: SidePanelRow; isNamed: boolean }) {
  const { id, useLabel, Icon, letter } = row;
  const panels = usePanels();
  const label = useLabel();
  const withShortcut = useShortcutLabels();
  const isOpen = panels.open === id;
  const attributes = {
    // A double click opens it, too.
    onClick: ({ detail }: MouseEvent) => detail < 2 && panels.toggle(id),
    'aria-expanded': isOpen,
    'aria-controls': isOpen ? 'reader-panel' : undefined,
  };
  return isNamed ? (
    <Button color={isOpen ? 'primary' : 'secondary'} startIcon={<Icon />} {...attributes}>
      {label}
    </Button>
  ) : (
    <Tooltip title={withShortcut(label, letter)}>
      <IconButton aria-label={label} color={isOpen ? 'primary' : 'default'} {...attributes}>
        <Icon />
      </IconButton>
    </Tooltip>
  );
}
