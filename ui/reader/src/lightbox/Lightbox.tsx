import Box from '@mui/material/Box';
import Dialog from '@mui/material/Dialog';
import IconButton from '@mui/material/IconButton';
import Typography from '@mui/material/Typography';
import { RichText } from '@velmora/framework/content';
import type { PageItem } from '@velmora/pipeline/book-details';
import { X } from 'lucide-react';
import { useState } from 'react';

import { createLinkFinder, describeOutlyingPage } from '../book/bookLinks.ts';
import { useBookSession } from '../book/bookSession.ts';
import type { OpenBook } from '../book/openBook.ts';
import { usePageMessage } from '../messages/pageMessages.ts';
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
  const open = (wanted: Content) => {
    setContent(wanted);
    setOpen(true);
  };
  usePageMessage('image', ({ url, ...texts }) => open({ kind: 'picture', address: url, ...texts }));
  usePageMessage('ewl', ({ type, src, title }) => {
    if (!type.split(/\s+/).includes('lightbox')) return;
    const wanted = findContent(book, src, title);
    if (wanted) open(wanted);
    else followLink(src);
  });
  const close = () => setOpen(false);

  return (
    <Dialog
      open={isOpen}
      onClose={close}
      maxWidth={false}
      aria-label={content?.title.trim() || say('picture')}
      slotProps={{ paper: { sx: { width: '94vw', height: '92vh', m: 0, bgcolor: 'background.paper' } } }}
    >
      <IconButton
        aria-label={say('close')}
        onClick={close}
        autoFocus
        sx={{ position: 'absolute', insetInlineEnd: 12, top: 12, zIndex: 1, bgcolor: 'background.paper' }}
      >
        <X />
      </IconButton>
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
    </Dialog>
  );
}

function Picture({ address, alt, title, caption }: Extract<Content, { kind: 'picture' }>) {
  return (
    <Box
      component="figure"
      sx={{ display: 'flex', flexDirection: 'column', height: '100%', m: 0, p: 3, boxSizing: 'border-box' }}
    >
      {title.trim() && (
        <Typography variant="h4" component="h2" sx={{ pr: 6, mb: 2 }}>
          {title}
        </Typography>
      )}
      <Box
        component="img"
        src={address}
        alt={alt}
        sx={{ flex: 1, minHeight: 0, objectFit: 'contain', bgcolor: '#fff' }}
      />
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
  if (PICTURE.test(new URL(address).pathname)) return { kind: 'picture', address, alt: title, title: '' };
  const { pagePlaylist } = book.details;
  const page =
    pagePlaylist.find(({ id }) => id === target.pageId) ?? describeOutlyingPage(book, target.pageId);
  return page && { kind: 'page', page, fragment: target.fragment, title };
}
