import Alert from '@mui/material/Alert';
import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';
import { toPageAddress } from '@velmora/framework/connection';
import { NonModalDialog } from '@velmora/framework/floating';
import { type MouseEvent, useEffect, useRef } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { StreamedAnswerView } from './StreamedAnswerView.tsx';
import { Text } from './texts/index.ts';
import { useAnswer } from './useAnswer.ts';

interface TutorDialogProps {
  bookId: string;
  question: string;
  isOpen: boolean;
  /** The user works by keys: they go to the answer, and back. */
  takesKeys: boolean;
  onClose: () => void;
}

/** In milliseconds, and more than the menu takes to close. */
const HANDOVER_TIME = 300;

/** One question and its answer, beside the text. */
export function TutorDialog({ bookId, question, isOpen, takesKeys, onClose }: TutorDialogProps) {
  const { book, pages, followLink } = useBookSession();
  const { answer, hasFailed, askAgain } = useAnswer(bookId, question);
  const { requestId, text, streamStatus } = answer;
  const content = useRef<HTMLDivElement>(null);
  const lender = useRef<HTMLElement>(undefined);

  useEffect(() => {
    if (!isOpen) return undefined;
    // The menu hands them to the page as it goes.
    const timer = setTimeout(() => {
      const panelControl = document.activeElement?.closest<HTMLElement>('aside *') ?? undefined;
      // Left in a panel that asked, they would close that panel and not the answer.
      if (!takesKeys && !panelControl) return;
      lender.current = panelControl;
      content.current?.focus({ preventScroll: true });
    }, HANDOVER_TIME);
    return () => clearTimeout(timer);
  }, [isOpen, takesKeys]);
  const close = () => {
    onClose();
    const heir = lender.current?.isConnected ? lender.current : pages[0]?.frame;
    heir?.focus();
  };

  /** Places are told from the top of the book; other links leave it. */
  const follow = (event: MouseEvent) => {
    const address = (event.target as Element).closest('a')?.getAttribute('href');
    if (!address) return;
    event.preventDefault();
    const inBook = new URL(toPageAddress(book.base + address), location.href).href;
    followLink(URL.canParse(address) ? address : inBook);
  };

  return (
    <NonModalDialog
      open={isOpen}
      onClose={close}
      title={<Text id="tutor" />}
      least={200}
      actions={
        hasFailed && (
          <Button variant="contained" onClick={askAgain}>
            <Text id="askAgain" />
          </Button>
        )
      }
    >
      <Typography
        component="blockquote"
        variant="body2"
        color="textSecondary"
        dir="auto"
        sx={{
          m: 0,
          mb: 2,
          paddingInlineStart: 1.25,
          borderInlineStart: '3px solid',
          borderColor: 'primary.main',
          display: '-webkit-box',
          WebkitBoxOrient: 'vertical',
          WebkitLineClamp: 3,
          overflow: 'hidden',
        }}
      >
        {question}
      </Typography>
      {/* oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-static-element-interactions -- The links in it do. */}
      <div
        ref={content}
        tabIndex={-1}
        onClick={follow}
        style={{ outline: 'none' }}
        aria-live="polite"
        aria-busy={streamStatus !== 'done' && !hasFailed}
      >
        <StreamedAnswerView
          summaryData={text}
          isStreamingMode
          streamStatus={hasFailed ? 'done' : streamStatus}
          requestId={requestId}
          elementId={requestId && `${requestId}-text`}
        />
      </div>
      {hasFailed && (
        <Alert severity="warning" sx={{ mt: 2 }}>
          <Text id={text ? 'brokeOff' : 'noAnswer'} />
        </Alert>
      )}
    </NonModalDialog>
  );
}
