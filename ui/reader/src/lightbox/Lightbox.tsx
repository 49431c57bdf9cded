import Box from '@mui/material/Box';
import Typography from '@mui/material/Typography';
import { RichText } from '@velmora/framework/content';
import type { PageItem } from '@velmora/pipeline/book-details';
import { useState } from 'react';

import { createLinkFinder, describeOutlyingPage } from '../book/bookLinks.ts';
import { useBookSession } from '../book/bookSession.ts';
import type { OpenBook } from '../book/openBook.ts';
import { usePageMessage } from '../messages/pageMessages.ts';
import { useReturnToPage } from '../messages/useReturnToPage.ts';
import { WideDialog } from '../parts/WideDialog.tsx';
import { useText } from '../texts/index.ts';
import { EnlargedPage } from './EnlargedPage.tsx';

const PICTURE = /\.(svg|png|jpe?g|webp|gif|avif)$/i;

type Content =
  | { kind: 'picture'; address: string; alt: string; title: string; caption?: string }
  | { kind: 'page'; page: PageItem; fragment: string; title: string };

/** Shows pictures of the book as large as the window, and asides that a page offers to be seen so. */
export function Lightbox() {
  const { book, followLink } = useBookSession();
  const say = useText();
  const [content, setContent] = useState<Content>();
  const [isOpen, setOpen] = useState(false);
  const rememberOpener = useReturnToPage(isOpen);
  const show = (wanted: Content, frame: HTMLIFrameElement) => {
    rememberOpener(frame);
    setContent(wanted);
    setOpen(true);
  };
  usePageMessage('image', ({ url, ...texts }, frame) =>
    show({ kind: 'picture', address: url, ...texts }, frame),
  );
  // Follows the picture and knows the number and the title of its figure, wherever the page has them.
  usePageMessage('imageCaption_AI', ({ contextFigureId, contextTitle }) => {
    const title = [contextFigureId, contextTitle].filter(Boolean).join(' – ');
    setContent((current) => (current && title ? { ...current, title } : current));
  });
  usePageMessage('ewl', ({ type, src, title }, frame) => {
    if (!type.split(/\s+/).includes('lightbox')) return;
    const wanted = findContent(book, src, title.trim());
    if (wanted) show(wanted, frame);
    else followLink(src);
  });
  const close = () => setOpen(false);

  return (
    <WideDialog
      title={content?.title ?? ''}
      label={say('picture')}
      isOpen={isOpen}
      isOpenedFromPage
      onClose={close}
    >
      {content?.kind === 'picture' && <Picture {...content} />}
      {content?.kind === 'page' && (
        <EnlargedPage
          {...content}
          onClose={close}
          onLink={(address) => {
            close();
            return followLink(address);
          }}
        />
      )}
    </WideDialog>
  );
}

function Picture({ address, alt, caption }: Extract<Content, { kind: 'picture' }>) {
  const [ratio, setRatio] = useState(1);
  return (
    <Box
      component="figure"
      sx={{ flex: 1, display: 'flex', flexDirection: 'column', minHeight: 0, m: 0, px: 3, pb: 3 }}
    >
      <Box sx={{ flex: 1, minHeight: 0, containerType: 'size', display: 'grid', placeItems: 'center' }}>
        <img
          src={address}
          alt={alt}
          onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) =>
            setRatio(naturalWidth / naturalHeight || 1)
          }
          // Drawings without a ground of their own were made for paper, which must end where they do.
          style={{ aspectRatio: ratio, width: `min(100cqw, 100cqh * ${ratio})`, background: '#fff' }}
        />
      </Box>
      {caption && (
        <Typography
          component="figcaption"
          variant="body2"
          color="textSecondary"
          sx={{ mt: 2, maxHeight: '20vh', overflowY: 'auto' }}
        >
          <RichText markup={caption} />
        </Typography>
      )}
    </Box>
  );
}

/** Undefined for what lies outside the book. */
function findContent(book: OpenBook, address: string, title: string): Content | undefined {
  const target = createLinkFinder(book)(address);
  if (target.kind !== 'page') return undefined;
  if (PICTURE.test(new URL(address).pathname)) return { kind: 'picture', address, alt: title, title };
  const { pagePlaylist } = book.details;
  const page =
    pagePlaylist.find(({ id }) => id === target.pageId) ?? describeOutlyingPage(book, target.pageId);
  return page && { kind: 'page', page, fragment: target.fragment, title };
}
