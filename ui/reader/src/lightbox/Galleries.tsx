import GlobalStyles from '@mui/material/GlobalStyles';
import { useEffect, useRef, useState } from 'react';

import { createLinkFinder } from '../book/bookLinks.ts';
import { useBookSession } from '../book/bookSession.ts';
import { usePageMessage } from '../messages/pageMessages.ts';
import { useLeaveWithPage } from '../messages/useLeaveWithPage.ts';
import { useReturnToPage } from '../messages/useReturnToPage.ts';
import { usePanels } from '../parts/usePanels.ts';
import type { GALLERY_LAUNCHERS, GalleryPlace } from './galleryLaunchers.table.tsx';
import { isLightboxLink, isGalleryRecord } from './lightboxLinks.ts';

interface Gallery {
  /** The component that its record names. */
  name: string;
  data: object;
  launch: NonNullable<(typeof GALLERY_LAUNCHERS)[string]>;
  /** The page from which it was opened. */
  frame: HTMLIFrameElement;
}

/** Opens the galleries that links of a page offer, over the pages. */
export function Galleries() {
  const { book, followLink, showBars } = useBookSession();
  const [gallery, setGallery] = useState<Gallery>();
  const rememberOpener = useReturnToPage(Boolean(gallery));
  const wanted = useRef('');

  usePageMessage('ewl', ({ type, src }, frame) => {
    wanted.current = src;
    if (!isLightboxLink(type) || !isGalleryRecord(src) || createLinkFinder(book)(src).kind !== 'page') return;
    readGallery(src).then(
      (read) => {
        if (wanted.current !== src) return;
        rememberOpener(frame);
        setGallery({ ...read, frame });
        showBars();
      },
      (error: unknown) => {
        console.warn('A gallery can’t be opened:', error);
        // The reader says that there is nothing, and leads back.
        if (wanted.current === src) followLink(src);
      },
    );
  });
  const close = () => setGallery(undefined);
  useLeaveWithPage(() => {
    // It may still be on its way.
    wanted.current = '';
    close();
  });

  return gallery && <GalleryOverPages key={gallery.name} {...gallery} onClose={close} />;
}

async function readGallery(address: string): Promise<Omit<Gallery, 'frame'>> {
  // Links are heard from the first page on, which waits for none of this.
  const [records, launchers] = await Promise.all([
    import('@velmora/media/records'),
    import('./galleryLaunchers.table.tsx'),
  ]);
  const { name, properties } = await records.fetchMedium(address);
  const launch = Object.hasOwn(launchers.GALLERY_LAUNCHERS, name) && launchers.GALLERY_LAUNCHERS[name];
  if (!launch) throw new Error(`${name} is no gallery.`);
  return { name, data: properties.data as object, launch };
}

/** Height of the header with which a gallery is closed. */
const HEADER_HEIGHT = '56px';

function GalleryOverPages({ launch, data, frame, onClose }: Gallery & { onClose: () => void }) {
  const place = usePlaceOfPages(frame);
  const { isRightToLeft } = useBookSession().book;
  return (
    <>
      {/* What floats over the pages leaves them free. */}
      <GlobalStyles styles={{ body: { '--floating-start': HEADER_HEIGHT } }} />
      {launch(data, {
        embeddedLightBoxReferenceDimensions: place,
        handleCloseImageVideoGallery: onClose,
        isRightToLeft,
      })}
    </>
  );
}

function usePlaceOfPages(frame: HTMLIFrameElement): GalleryPlace {
  // All of the stage, however much of it the pages take.
  const pages = frame.closest('[data-shown]')?.parentElement ?? frame;
  const { open, isDocked } = usePanels();
  const [place, setPlace] = useState(() => measure(pages));
  useEffect(() => {
    // Bars and panels come and go beside them.
    const watcher = new ResizeObserver(() => setPlace(measure(pages)));
    watcher.observe(pages);
    return () => watcher.disconnect();
  }, [pages, open, isDocked]);
  return place;
}

/**
 * The bar with the neighbouring pages lies over their lower end, unless it is away. In narrow windows a side panel lies
 * over their start.
 */
function measure(pages: Element): GalleryPlace {
  const { top, left, right, bottom } = pages.getBoundingClientRect();
  // On its way back it isn't there yet.
  const bar = document.querySelector<HTMLElement>('.navigation:not(.nav-down)');
  const barTop = window.innerHeight - (bar?.offsetHeight ?? 0);
  const panel = document.querySelector('#reader-panel')?.getBoundingClientRect().right ?? left;
  const start = Math.max(left, panel);
  return { top, left: start, width: right - start, height: Math.min(bottom, barTop) - top };
}
