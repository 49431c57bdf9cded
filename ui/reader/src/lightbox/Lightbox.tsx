import { completeAddresses } from '@velmora/framework/content';
import type { PageItem } from '@velmora/pipeline/book-details';
import { Suspense, useEffect, useState } from 'react';

import { createLinkFinder, describeOutlyingPage } from '../book/bookLinks.ts';
import { useBookSession } from '../book/bookSession.ts';
import type { OpenBook } from '../book/openBook.ts';
import { MediaLinks } from '../messages/MediaLinks.tsx';
import { usePageMessage } from '../messages/pageMessages.ts';
import { useLeaveWithPage } from '../messages/useLeaveWithPage.ts';
import { useReturnToPage } from '../messages/useReturnToPage.ts';
import { WideDialog } from '../parts/WideDialog.tsx';
import { useText } from '../texts/index.ts';
import { EnlargedPage } from './EnlargedPage.tsx';
import { isLightboxLink, isGalleryRecord } from './lightboxLinks.ts';
import { findPictureGround } from './pictureGround.ts';
import { type BookPicture, loadViewer, PictureViewer } from './PictureViewer.tsx';

const PICTURE = /\.(svg|png|jpe?g|webp|gif|avif)$/i;

/** A page that lies outside of the book's order, such as a solution. */
interface Aside {
  page: PageItem;
  fragment: string;
  title: string;
}

/**
 * Shows pictures of the book closely, and asides that a page offers to be seen as large as the window. An aside stays
 * behind the pictures in it.
 */
export function Lightbox() {
  const { book, followLink } = useBookSession();
  const say = useText();
  const [picture, setPicture] = useState<BookPicture>();
  const [isByKeys, setByKeys] = useState(false);
  const rememberPicture = useReturnToPage(picture !== undefined);
  const [aside, setAside] = useState<Aside>();
  const [isAsideOpen, setAsideOpen] = useState(false);
  const rememberLink = useReturnToPage(isAsideOpen);
  useEffect(() => {
    const waiting = requestIdleCallback(() => void loadViewer().catch(() => undefined));
    return () => cancelIdleCallback(waiting);
  }, []);
  const showPicture = (wanted: BookPicture, frame: HTMLIFrameElement) => {
    rememberPicture(frame);
    setByKeys(Boolean(frame.contentDocument?.activeElement?.matches(':focus-visible')));
    setPicture(wanted);
  };
  usePageMessage('image', ({ url, caption = '', ...texts }, frame) => {
    const page = frame.contentDocument;
    const wanted = {
      ...texts,
      src: url,
      caption: page ? completeAddresses(caption, page.baseURI) : caption,
      ground: findPictureGround(page, url),
    };
    showPicture(wanted, frame);
  });
  // Follows the picture and knows the number and the title of its figure, wherever the page has them.
  usePageMessage('imageCaption_AI', ({ contextFigureId, contextTitle }) => {
    const title = [contextFigureId, contextTitle].filter(Boolean).join(' – ');
    setPicture((current) => (title && current ? { ...current, title } : current));
  });
  usePageMessage('ewl', ({ type, src, title }, frame) => {
    if (!isLightboxLink(type) || isGalleryRecord(src)) return;
    const wanted = findContent(book, src, title.trim());
    if (!wanted) {
      followLink(src);
    } else if ('src' in wanted) {
      showPicture(wanted, frame);
    } else {
      rememberLink(frame);
      setAside(wanted);
      setAsideOpen(true);
    }
  });
  const closePicture = () => setPicture(undefined);
  const closeAside = () => setAsideOpen(false);
  const leave = () => {
    closePicture();
    closeAside();
  };
  useLeaveWithPage(leave);

  return (
    <MediaLinks onLeave={leave}>
      <WideDialog
        title={aside?.title ?? ''}
        label={say('picture')}
        isOpen={isAsideOpen}
        isOpenedFromPage
        onClose={closeAside}
      >
        {aside && (
          <EnlargedPage
            {...aside}
            onClose={closeAside}
            onLink={(address) => {
              closeAside();
              return followLink(address);
            }}
          />
        )}
      </WideDialog>
      {picture && (
        <Suspense>
          <PictureViewer picture={picture} isByKeys={isByKeys} onClose={closePicture} onLeave={leave} />
        </Suspense>
      )}
    </MediaLinks>
  );
}

/** Undefined for what lies outside the book. */
function findContent(book: OpenBook, address: string, title: string): BookPicture | Aside | undefined {
  const target = createLinkFinder(book)(address);
  if (target.kind !== 'page') return undefined;
  if (PICTURE.test(new URL(address).pathname)) return { src: address, alt: title, title };
  const { pagePlaylist } = book.details;
  const page =
    pagePlaylist.find(({ id }) => id === target.pageId) ?? describeOutlyingPage(book, target.pageId);
  return page && { page, fragment: target.fragment, title };
}
