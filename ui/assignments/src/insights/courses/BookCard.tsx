import Button from '@mui/material/Button';
import OutlinedInput from '@mui/material/OutlinedInput';
import useMediaQuery from '@mui/material/useMediaQuery';
import { useId } from 'react';

import { CardShell } from '../../foundation/blocks/CardShell.tsx';
import { tokens } from '../../foundation/styles/tokens.ts';
import { ClickButton } from './ActionButton.tsx';
import { BookCover, BookInfoButton } from './BookCover.tsx';
import { type BookRecord, type HeaderConfig, withoutGaps } from './courseRecords.ts';
import { type CourseClasses, useCourseStyles } from './courseStyles.ts';

interface BookCardProps {
  book?: BookRecord;
  config?: HeaderConfig;
  classes?: CourseClasses;
}

const DEFAULTS: HeaderConfig = {
  showGoToPage: true,
  showBookActions: true,
  showBookTitle: true,
  showAuthor: true,
  showBookCover: true,
  showSccessEducatorGuides: true,
  showTitleInfo: true,
  showDownload: true,
};

/** The book of a course. Its cover stands first where there is room beside it. */
export function BookCard({ book = {}, config, classes: own }: BookCardProps) {
  const { classes, cx } = useCourseStyles(undefined, { props: { classes: own } });
  const isWide = useMediaQuery(tokens['md-sm-min-media'], { noSsr: true });
  const shows = { ...DEFAULTS, ...config };
  const { accessEducatorGuides: guides } = book;
  const cover = shows.showBookCover && book.coverImage && (
    <div className={classes.cover}>
      <BookCover book={book} showDownload={shows.showDownload} classes={classes} />
    </div>
  );
  return (
    <CardShell className={cx(classes.card, classes.bookCard)}>
      {isWide && cover}
      <div className={classes.details}>
        {shows.showBookTitle && book.title && (
          <div className={classes.headerRow}>
            <h3 className={classes.bookTitle}>{book.title}</h3>
            {shows.showTitleInfo && <BookInfoButton info={book.titleInfo} classes={classes} />}
          </div>
        )}
        {shows.showAuthor && book.author && <p className={classes.small}>{book.author}</p>}
        <div className={classes.actions}>
          {!isWide && cover}
          {shows.showGoToPage && book.goToPage && <GoToPage field={book.goToPage} classes={classes} />}
          {shows.showBookActions &&
            withoutGaps(book.actions)
              .filter(({ type }) => type === 'button')
              .map((action, index) => <ClickButton key={index} action={action} classes={classes} />)}
          {shows.showSccessEducatorGuides && guides && (
            <Button className={classes.secondaryButton} onClick={guides.callback}>
              {guides.text}
            </Button>
          )}
        </div>
      </div>
    </CardShell>
  );
}

interface GoToPageProps {
  field: NonNullable<BookRecord['goToPage']>;
  classes: ReturnType<typeof useCourseStyles>['classes'];
}

function GoToPage({ field, classes }: GoToPageProps) {
  const { label, placeholder, value = '', maxLength, callback } = field;
  const id = useId();
  return (
    <span className={classes.goToPage}>
      {label && (
        <label htmlFor={id} className={classes.small}>
          {label}
        </label>
      )}
      <OutlinedInput
        id={id}
        value={value}
        placeholder={placeholder}
        onChange={({ target }) => callback?.(target.value)}
        slotProps={{ input: { maxLength, 'aria-label': label ? undefined : placeholder } }}
      />
    </span>
  );
}
