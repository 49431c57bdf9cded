import Box from '@mui/material/Box';
import InputBase from '@mui/material/InputBase';
import Typography from '@mui/material/Typography';
import { isActiveBook } from '@velmora/framework/books';
import { useEffect, useId, useState } from 'react';

import { BookActions, type BookCommands } from '../../shelf/BookActions.tsx';
import { BookStatus } from '../../shelf/BookStatus.tsx';
import { clampTo } from '../../shelf/clampTo.ts';
import { Cover } from '../../shelf/Cover.tsx';
import { BOOK_ACTION } from '../model/hero.table.ts';
import { useText } from '../texts/index.ts';
import type { HeroDashboardProps } from './heroProps.ts';
import { LEAD_PANEL } from './panelStyles.ts';

/** The book that was read last, with the button of its card on the shelf. */
export function BookPanel({ data, config, handleCtaClick, handleIconsClick, ...rest }: HeroDashboardProps) {
  const titleId = useId();
  const card = data.heroContentCard;
  const { book } = card ?? {};
  if (!card || !book) return null;
  const { entry, download, isOnline } = book;
  const stage = download?.stage ?? 'removed';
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
        <Cover
          address={card.thumbnailImage}
          title={card.title ?? ''}
          isStored={stage === 'ready'}
          isFaded={false}
        />
        <Box sx={{ flex: 1, minWidth: 0, display: 'flex', flexDirection: 'column' }}>
          <Typography id={titleId} variant="h4" component="h3" title={card.title} sx={clampTo(3)}>
            {card.title}
          </Typography>
          <Typography variant="body2" color="textSecondary" title={card.titleInfo?.author} sx={clampTo(2)}>
            {card.titleInfo?.author}
          </Typography>
          <Box
            sx={{ flex: 1, display: 'flex', flexDirection: 'column', justifyContent: 'flex-end', pb: 0.75 }}
          >
            <BookStatus
              download={download}
              isActive={isActiveBook(entry)}
              endDate={entry.product_entitlements?.end_date}
              title={card.title ?? ''}
              titleId={titleId}
              // Its card on the shelf tells the news.
              isRepeated
            />
          </Box>
          <BookActions
            book={entry}
            stage={stage}
            isActive={isActiveBook(entry)}
            isOnline={isOnline}
            titleId={titleId}
            commands={commands}
          />
        </Box>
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
