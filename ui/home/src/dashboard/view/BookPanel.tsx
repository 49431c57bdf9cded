import Box from '@mui/material/Box';
import InputBase from '@mui/material/InputBase';
import Typography from '@mui/material/Typography';
import { useEffect, useState } from 'react';

import type { BookCommands } from '../../shelf/BookActions.tsx';
import { BookSummary } from '../../shelf/BookSummary.tsx';
import { clampTo } from '../../shelf/clampTo.ts';
import { BOOK_ACTION } from '../model/hero.table.ts';
import { useText } from '../texts/index.ts';
import type { HeroDashboardProps } from './heroProps.ts';
import { LEAD_PANEL } from './panelStyles.ts';

/** The book that was read last, with the button of its card on the shelf. */
export function BookPanel({ data, config, handleCtaClick, handleIconsClick, ...rest }: HeroDashboardProps) {
  const card = data.heroContentCard;
  const { book } = card ?? {};
  if (!card || !book) return null;
  const { entry, download, isOnline } = book;
  const commands: BookCommands = {
    open: () => handleCtaClick(),
    download: () => handleIconsClick(BOOK_ACTION.DOWNLOAD),
    cancel: () => handleIconsClick(BOOK_ACTION.CANCEL),
    remove: () => handleIconsClick(BOOK_ACTION.REMOVE),
  };
  return (
    <Box sx={LEAD_PANEL}>
      <Typography variant="h3" component="h2" sx={clampTo(2)}>
        {/* A book that belongs to no course heads itself. */}
        {data.heroHeading === card.title ? card.heading : data.heroHeading}
      </Typography>
      <Box sx={{ position: 'relative', display: 'flex', gap: 2.5, mt: 2.5 }}>
        <BookSummary
          book={entry}
          title={card.title}
          author={card.titleInfo?.author}
          cover={card.thumbnailImage}
          isFaded={false}
          download={download}
          isOnline={isOnline}
          isRepeated
          commands={commands}
        />
      </Box>
      {config.heroContentCard.showGoToPage && card.goToPage && (
        <PageField
          key={`${entry.id} ${card.goToPage.initialValue}`}
          initial={card.goToPage.initialValue ?? ''}
          label={card.goToPage.label}
          maxLength={card.goToPage.maxLength}
          onChange={rest.onGoToPageNoChange}
          onLeave={rest.onGoToPageInputBlur}
          onEnter={handleCtaClick}
        />
      )}
    </Box>
  );
}

interface PageFieldProps {
  initial: string;
  label: string;
  maxLength: number;
  onChange: (page: string) => void;
  onLeave: () => void;
  onEnter: () => void;
}

/** The printed page at which the book is to be opened: by the keys here, or by its button. */
function PageField({ initial, label, maxLength, onChange, onLeave, onEnter }: PageFieldProps) {
  const say = useText();
  const [page, setPage] = useState(initial);
  // What was typed for one book is meant for no other.
  useEffect(() => () => onChange(''), [onChange]);
  return (
    <Box
      component="form"
      onSubmit={(event) => {
        event.preventDefault();
        if (!page.trim()) return;
        onChange(page);
        onEnter();
      }}
      sx={{ display: 'flex', alignItems: 'center', gap: 1, mt: 'auto', pt: 2, typography: 'body2' }}
    >
      <span aria-hidden>{say('page')}</span>
      <InputBase
        value={page}
        onChange={({ target }) => {
          setPage(target.value);
          onChange(target.value);
        }}
        onBlur={onLeave}
        inputProps={{ 'aria-label': label, maxLength, enterKeyHint: 'go' }}
        sx={{
          width: '4.5rem',
          border: 1,
          borderColor: 'outline',
          borderRadius: 1,
          bgcolor: 'background.paper',
          '& input': { textAlign: 'center', py: 0.5, typography: 'body2', height: 'auto' },
        }}
      />
    </Box>
  );
}
