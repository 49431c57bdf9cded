import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Skeleton from '@mui/material/Skeleton';
import Typography from '@mui/material/Typography';
import { CONSTANTS } from '@velmora/framework/constants';
import { moveFocus, STOP } from '@velmora/framework/keys';
import { type RefObject, useId, useLayoutEffect, useRef, useState } from 'react';

import { NARROW_HERO } from '../heroRoom.tsx';
import type { TocEntry } from '../model/heroRecord.ts';
import { Text } from '../texts/index.ts';
import type { HeroDashboardProps } from './heroProps.ts';
import { LIST_PANEL } from './panelStyles.ts';

/** The chapters of the book or the topics of the channel; the one at hand is open. */
export function ContentsPanel({
  bannerType,
  data,
  handleChapterIdChange,
  handleTocClick,
}: HeroDashboardProps) {
  const headingId = useId();
  const heading = useRef<HTMLHeadingElement>(null);
  const { isTOCFetchFailed, data: root, chapterId } = data.tableOfContents ?? {};
  return (
    <Box sx={LIST_PANEL}>
      <Typography
        ref={heading}
        id={headingId}
        tabIndex={-1}
        variant="h4"
        component="h3"
        sx={{ mb: 1, outline: 'none' }}
      >
        <Text id={bannerType === CONSTANTS.BANNER_TYPE.CHANNEL ? 'topics' : 'contents'} />
      </Typography>
      {isTOCFetchFailed ? (
        <MissingContents heading={heading} onRetry={handleTocClick} />
      ) : (
        <>
          {!root &&
            [70, 55, 80, 60].map((width) => <Skeleton key={width} width={`${width}%`} height="2.25rem" />)}
          {root && (
            <ChapterList
              // Another book begins at its own place.
              key={root.id + String(root.title)}
              entries={root.children}
              current={chapterId ?? undefined}
              labelledBy={headingId}
              onChoose={handleChapterIdChange}
            />
          )}
        </>
      )}
    </Box>
  );
}

interface MissingContentsProps {
  heading: RefObject<HTMLElement | null>;
  onRetry: () => void;
}

function MissingContents({ heading, onRetry }: MissingContentsProps) {
  const button = useRef<HTMLButtonElement>(null);
  const textId = useId();
  useLayoutEffect(() => {
    const own = button.current;
    const above = heading.current;
    // It goes while the contents are on their way; the heading has the keys meanwhile.
    if (above === document.activeElement) own?.focus({ preventScroll: true });
    return () => {
      if (own === document.activeElement) above?.focus({ preventScroll: true });
    };
  }, [heading]);
  return (
    <Box sx={{ typography: 'body2', color: 'text.secondary' }}>
      <p id={textId} style={{ margin: '0 0 0.5rem' }}>
        <Text id="contentsFailed" />
      </p>
      <Button ref={button} variant="outlined" aria-describedby={textId} onClick={onRetry}>
        <Text id="tryAgain" />
      </Button>
    </Box>
  );
}

interface ChapterListProps {
  entries: readonly TocEntry[];
  current: string | undefined;
  labelledBy: string;
  onChoose: (id: string) => void;
}

function ChapterList({ entries, current, labelledBy, onChoose }: ChapterListProps) {
  const list = useRef<HTMLElement>(null);
  const rows = listRows(entries, current);
  // Of entries further below, the one above them stands here.
  const here = rows.findLast(({ entry }) => current !== undefined && holds(entry, current))?.entry.id;
  const [focused, setFocused] = useState<string>();
  const stop = rows.some(({ entry }) => entry.id === focused) ? focused : (here ?? rows[0]?.entry.id);

  useLayoutEffect(() => {
    const row = list.current?.querySelector<HTMLElement>('[aria-current]');
    // The page itself stays where it is.
    if (row) list.current!.scrollTop = row.offsetTop - list.current!.clientHeight / 3;
  }, [current]);

  return (
    <Box
      ref={list}
      component="nav"
      aria-labelledby={labelledBy}
      onKeyDown={(event) => void moveFocus(event)}
      sx={LIST_STYLE}
    >
      {rows.map(({ entry, level }) => (
        <button
          key={entry.id}
          type="button"
          {...STOP}
          data-level={level}
          aria-current={entry.id === here ? 'location' : undefined}
          tabIndex={entry.id === stop ? 0 : -1}
          onFocus={() => setFocused(entry.id)}
          onClick={() => onChoose(entry.id)}
        >
          {entry.title}
        </button>
      ))}
    </Box>
  );
}

const LIST_STYLE = {
  position: 'relative',
  flex: 1,
  minHeight: 0,
  overflowY: 'auto',
  // Rings around the keys' place are not cut off.
  marginInline: -1.5,
  paddingInline: 0.5,
  paddingBlock: 0.5,
  [NARROW_HERO]: { maxHeight: '18rem' },
  '& button': {
    display: 'block',
    width: '100%',
    border: 0,
    borderRadius: 1,
    paddingInline: 1,
    paddingBlock: 0.75,
    typography: 'body2',
    textAlign: 'start',
    color: 'text.primary',
    bgcolor: 'transparent',
    cursor: 'pointer',
  },
  '& [data-level="2"]': { paddingInlineStart: 3, color: 'text.secondary' },
  '& button:hover': { bgcolor: 'action.hover' },
  '& button:focus-visible': { outlineOffset: '-2px' },
  '& [aria-current]': { bgcolor: 'action.selected', color: 'text.primary', fontWeight: 600 },
} as const;

/** All entries of the first level, and below the one at hand its own. */
function listRows(entries: readonly TocEntry[], current: string | undefined) {
  return entries.flatMap((entry) => {
    const isOpen = current !== undefined && holds(entry, current);
    const below = isOpen ? entry.children.map((child) => ({ entry: child, level: 2 })) : [];
    return [{ entry, level: 1 }, ...below];
  });
}

function holds(entry: TocEntry, id: string): boolean {
  return entry.id === id || entry.children.some((child) => holds(child, id));
}
