import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import LinearProgress from '@mui/material/LinearProgress';
import type { BookshelfEntry } from '@velmora/contract';
import { Notice } from '@velmora/framework/components';
import { getStore } from '@velmora/framework/stores';
import { type BookDownload, downloadManager, downloadTexts } from '@velmora/pipeline/downloads';
import { BookDown, BookX, type LucideIcon } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { useNavigate } from 'react-router';

import { Text, useText } from '../texts/index.ts';

export function BrokenBook({ entry }: { entry: BookshelfEntry }) {
  const downloadAgain = () => {
    downloadManager
      .remove(entry.id)
      .catch((error: unknown) => console.warn('Files of a broken book remain:', error));
    // The download itself waits for the removal.
    downloadManager.download(entry);
  };
  return (
    <BookNotice
      icon={BookX}
      title={<Text id="broken" />}
      text={<Text id="brokenHint" />}
      action={
        <Button ref={takeKeys} variant="contained" onClick={downloadAgain}>
          <Text id="downloadAgain" />
        </Button>
      }
    />
  );
}

/** Stands where a book is not on disk: it can be fetched, or is on its way. */
export const MissingBook = observer(function MissingBook({ bookId }: { bookId: string }) {
  const download = downloadManager.find(bookId);
  if (download && isOnItsWay(download)) {
    const isTransfer = download.stage === 'waiting' || download.stage === 'downloading';
    return (
      <BookNotice
        title={<Text id={isTransfer ? 'downloading' : 'preparing'} />}
        progress={isTransfer ? (download.percent ?? 'unknown') : 'unknown'}
      />
    );
  }
  const entry = getStore('bookshelves')
    ?.getAllBooks()
    .find(({ id }) => id === bookId) as BookshelfEntry | undefined;
  return (
    <BookNotice
      title={<Text id="notHere" />}
      text={
        download?.failure ? <downloadTexts.Text id={download.failure} /> : entry && <Text id="notHereHint" />
      }
      action={
        entry && (
          <Button ref={takeKeys} variant="contained" onClick={() => downloadManager.download(entry)}>
            <Text id="download" />
          </Button>
        )
      }
    />
  );
});

function takeKeys(button: HTMLButtonElement | null): void {
  button?.focus();
}

function isOnItsWay({ stage }: BookDownload): boolean {
  return stage !== 'failed' && stage !== 'removed' && stage !== 'ready';
}

interface BookNoticeProps {
  icon?: LucideIcon;
  title: ReactNode;
  text?: ReactNode;
  /** Per cent, while the book is on its way. */
  progress?: number | 'unknown';
  action?: ReactNode;
}

function BookNotice({ icon = BookDown, title, text, progress, action }: BookNoticeProps) {
  const navigate = useNavigate();
  const say = useText();
  const value = progress === 'unknown' ? undefined : progress;
  return (
    <Box component="main" sx={{ height: '100%' }}>
      <Notice
        icon={icon}
        isScreen
        title={title}
        text={
          progress === undefined ? (
            text
          ) : (
            <LinearProgress
              variant={value === undefined ? 'indeterminate' : 'determinate'}
              value={value}
              aria-label={say('downloading')}
              sx={{ width: '18rem', my: 1 }}
            />
          )
        }
        actions={
          <>
            {action}
            <Button onClick={() => void navigate('/home')}>
              <Text id="toShelf" />
            </Button>
          </>
        }
      />
    </Box>
  );
}
