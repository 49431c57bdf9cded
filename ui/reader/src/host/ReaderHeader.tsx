import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import IconButton from '@mui/material/IconButton';
import Tooltip from '@mui/material/Tooltip';
import Typography from '@mui/material/Typography';
import type { PageItem } from '@velmora/pipeline';
import { ArrowLeft, TableOfContents } from 'lucide-react';
import { FormattedMessage, useIntl } from 'react-intl';

import { GoToPage } from './GoToPage.tsx';
import { isFixedBook, type OpenBook } from './openBook.ts';
import { ViewMenu } from './ViewMenu.tsx';
import type { ViewSettings } from './viewSettings.ts';

interface ReaderHeaderProps {
  book: OpenBook;
  height: number;
  /** The reader is reading: the tools fade until they are wanted. */
  isCalm: boolean;
  chapter: string;
  /** The page's number in the book. */
  position: string;
  settings: ViewSettings;
  onSettings: (settings: ViewSettings) => void;
  onContents: () => void;
  onPage: (page: PageItem) => void;
  onLeave: () => void;
}

export function ReaderHeader(props: ReaderHeaderProps) {
  const { book, height, isCalm, chapter, position, settings } = props;
  const { details } = book;
  const { formatMessage } = useIntl();
  const toShelf = formatMessage({ id: 'reader.toShelf' });
  const tools = {
    display: 'flex',
    alignItems: 'center',
    gap: 0.5,
    opacity: isCalm ? 0 : 1,
    transition: 'opacity 0.25s',
    'header:hover &, header:focus-within &': { opacity: 1 },
  };

  return (
    <Box
      component="header"
      sx={{
        display: 'grid',
        gridTemplateColumns: '1fr minmax(0, 2fr) 1fr',
        alignItems: 'center',
        gap: 2,
        height,
        boxSizing: 'border-box',
        px: 1.5,
        borderBottom: '1px solid',
        borderColor: 'divider',
      }}
    >
      <Box sx={tools}>
        <Tooltip title={toShelf}>
          <IconButton aria-label={toShelf} onClick={props.onLeave}>
            <ArrowLeft />
          </IconButton>
        </Tooltip>
        <Button color="secondary" startIcon={<TableOfContents />} onClick={props.onContents}>
          <FormattedMessage id="reader.contents" />
        </Button>
      </Box>
      <Box sx={{ textAlign: 'center', minWidth: 0 }}>
        <Typography variant="subtitle2" component="h1" noWrap dir="auto">
          {details.title || details.title2}
        </Typography>
        <Typography variant="caption" component="p" noWrap dir="auto" color="textSecondary">
          {chapter}
        </Typography>
      </Box>
      <Box sx={{ ...tools, justifyContent: 'flex-end' }}>
        <GoToPage pages={details.pagePlaylist} onChoose={props.onPage}>
          {position}
        </GoToPage>
        <ViewMenu {...settings} isFixed={isFixedBook(book)} onChange={props.onSettings} />
      </Box>
    </Box>
  );
}
