import { completeAddresses } from '@velmora/framework/content';
import type { PageItem } from '@velmora/pipeline/book-details';
import { Suspense, useEffect, useState } from 'react';

import { createLinkFinder, describeOutlyingPage } from '../book/bookLinks.ts';
import { useBookSession } from '../book/bookSession.ts';
import type { OpenBook } from '../book/openBook.ts';
import { MediaLinks } from '../messages/MediaLinks.tsx';
import { usePageMessage } from '../messages/pageMessages.ts';
import { useReturnToPage } from '../messages/useReturnToPage.ts';
import { WideDialog } from '../parts/WideDialog.tsx';
import { useText } from '../texts/index.ts';
import { EnlargedPage } from './EnlargedPage.tsx';
import { isLightboxLink, isRecord } from './lightboxLinks.ts';
import { findPictureGround } from './pictureGround.ts';
import { type BookPicture, loadViewer, PictureViewer } from './PictureViewer.tsx';

const PICTURE = /\.(svg|png|jpe?g|webp|gif|avif)$/i;

type Content =
  | { kind: 'picture'; picture: BookPicture }
  | { kind: 'page'; page: PageItem; fragment: string; title: string };

/** Shows pictures of the book closely, and asides that a page offers to be seen as large as the window. */
export function Lightbox() {
  const { book, followLink } = useBookSession();
  const say = useText();
  const [content, setContent] = useState<Content>();
  const [isOpen, setOpen] = useState(false);
  const [isByKeys, setByKeys] = useState(false);
  const rememberOpener = useReturnToPage(isOpen);
  useEffect(() => {
    const waiting = requestIdleCallback(() => void loadViewer().catch(() => undefined));
    return () => cancelIdleCallback(waiting);
  }, []);
  const show = (wanted: Content, frame: HTMLIFrameElement) => {
    rememberOpener(frame);
    setByKeys(Boolean(frame.contentDocument?.activeElement?.matches(':focus-visible')));
    setContent(wanted);
    setOpen(true);
  };
  usePageMessage('image', ({ url, caption = '', ...texts }, frame) => {
    const page = frame.contentDocument;
    const picture = {
      ...texts,
      src: url,
      caption: page ? completeAddresses(caption, page.baseURI) : caption,
      ground: findPictureGround(page, url),
    };
    show({ kind: 'picture', picture }, frame);
  });
  // Follows the picture and knows the number and the title of its figure, wherever the page has them.
  usePageMessage('imageCaption_AI', ({ contextFigureId, contextTitle }) => {
    const title = [contextFigureId, contextTitle].filter(Boolean).join(' – ');
    setContent((current) =>
      title && current?.kind === 'picture' ? { ...current, picture: { ...current.picture, title } } : current,
    );
  });
  usePageMessage('ewl', ({ type, src, title }, frame) => {
    if (!isLightboxLink(type) || isRecord(src)) return;
    const wanted = findContent(book, src, title.trim());
    if (wanted) show(wanted, frame);
    else followLink(src);
  });
  const close = () => setOpen(false);

  if (content?.kind === 'picture') {
    return (
      isOpen && (
        <Suspense>
          <PictureViewer picture={content.picture} isByKeys={isByKeys} onClose={close} />
        </Suspense>
      )
    );
  }
  return (
    <WideDialog
      title={content?.title ?? ''}
      label={say('picture')}
      isOpen={isOpen}
      isOpenedFromPage
      onClose={close}
    >
      {content && (
        <MediaLinks onLeave={close}>
          <EnlargedPage
            {...content}
            onClose={close}
            onLink={(address) => {
              close();
              return followLink(address);
            }}
          />
        </MediaLinks>
      )}
    </WideDialog>
  );
}

/** Undefined for what lies outside the book. */
function findContent(book: OpenBook, address: string, title: string): Content | undefined {
  const target = createLinkFinder(book)(address);
  if (target.kind !== 'page') return undefined;
  if (PICTURE.test(new URL(address).pathname)) {
    return { kind: 'picture', picture: { src: address, alt: title, title } };
  }
  const { pagePlaylist } = book.details;
  const page =
    pagePlaylist.find(({ id }) => id === target.pageId) ?? describeOutlyingPage(book, target.pageId);
  return page && { kind: 'page', page, fragment: target.fragment, title };
}
