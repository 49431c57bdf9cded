import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import LinearProgress from '@mui/material/LinearProgress';
import type { BookshelfEntry } from '@velmora/contract';
import type { MessageId } from '@velmora/framework';
import { type BookDownload, DOWNLOAD_FAILURE_MESSAGES, downloadManager } from '@velmora/pipeline';
import { BookDown, BookX, type LucideIcon } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { FormattedMessage, useIntl } from 'react-intl';
import { useNavigate } from 'react-router';

import { Notice } from './Notice.tsx';

/** Books whose files were given up, so that they can be fetched again from here. */
const removed = new Map<string, BookshelfEntry>();

export function BrokenBook({ entry }: { entry: BookshelfEntry }) {
  const downloadAgain = () => {
    removed.set(entry.id, entry);
    downloadManager
      .remove(entry.id)
      .catch((error: unknown) => console.warn('Files of a broken book remain:', error));
    // The download itself waits for the removal.
    downloadManager.download(entry);
  };
  return (
    <BookNotice
      icon={BookX}
      title={<FormattedMessage id="reader.broken" />}
      text={<FormattedMessage id="reader.brokenHint" />}
      action={
        <Button variant="contained" onClick={downloadAgain}>
          <FormattedMessage id="reader.downloadAgain" />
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
        title={<FormattedMessage id={isTransfer ? 'reader.downloading' : 'reader.preparing'} />}
        progress={isTransfer ? (download.percent ?? 'unknown') : 'unknown'}
      />
    );
  }
  const entry = removed.get(bookId);
  return (
    <BookNotice
      title={<FormattedMessage id="reader.notHere" />}
      text={
        download?.failure ? (
          <FormattedMessage {...(DOWNLOAD_FAILURE_MESSAGES[download.failure] as { id: MessageId })} />
        ) : (
          <FormattedMessage id="reader.notHereHint" />
        )
      }
      action={
        entry && (
          <Button variant="contained" onClick={() => downloadManager.download(entry)}>
            <FormattedMessage id="reader.download" />
          </Button>
        )
      }
    />
  );
});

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
  const { formatMessage } = useIntl();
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
              aria-label={formatMessage({ id: 'reader.downloading' })}
              sx={{ width: '18rem', my: 1 }}
            />
          )
        }
        actions={
          <>
            {action}
            <Button onClick={() => void navigate('/home')}>
              <FormattedMessage id="reader.toShelf" />
            </Button>
          </>
        }
      />
    </Box>
  );
}
