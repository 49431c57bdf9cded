import { eventBus } from '@velmora/framework/bus';
import { env, FrameworkConfig } from '@velmora/framework/environment';
import { useEffect, useEffectEvent, useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { isFixedBook, type OpenBook } from '../book/openBook.ts';
import { getFrameApi } from '../frame/frameApi.ts';
import type { LearningContext } from '../frame/learningContext.ts';
import { hasArrived } from '../page/arrivedFrames.ts';
import { BookReferences } from './bookReferences.ts';
import { hearPages, usePageMessage } from './pageMessages.ts';

/** Tells every page of the book, as soon as it reports, what the reader knows and offers. */
export function PageContext() {
  const { book } = useBookSession();
  const [context] = useState(() => createContext(book));
  useEffect(hearPages, []);
  usePageMessage('init', (_data, { contentWindow }) =>
    getFrameApi(contentWindow)?.dispatcher.receive({ type: 'context', data: context }),
  );
  useRoomForPlayer();
  return null;
}

/** Pages leave room below their text while the player of the book's narration is open. */
function useRoomForPlayer(): void {
  const [isOpen, setOpen] = useState(false);
  const tell = ({ contentWindow }: HTMLIFrameElement, open: boolean) =>
    getFrameApi(contentWindow)?.dispatcher.receive({ type: 'PLAYLIST-PLAYEROPEN', data: { open } });
  const tellAll = useEffectEvent((open: boolean) => {
    if (open === isOpen) return;
    setOpen(open);
    for (const frame of document.querySelectorAll<HTMLIFrameElement>('iframe.bookFrame')) {
      if (hasArrived(frame)) tell(frame, open);
    }
  });
  useEffect(() => {
    const ends = [
      eventBus.on('PLAYLIST-PLAYEROPEN', () => tellAll(true)),
      eventBus.on('PLAYLIST-PLAYERCLOSE', () => tellAll(false)),
    ];
    return () => ends.forEach((end) => end());
  }, []);
  usePageMessage('frameLoaded', (_data, frame) => {
    if (isOpen) tell(frame, true);
  });
}

function createContext(book: OpenBook): LearningContext {
  const { bookId, contentType } = book.details;
  const identityService = FrameworkConfig.get('ULMET_BASE_URL');
  return {
    contextId: bookId,
    annotationContentType: contentType,
    features: { enableAnnotationWidget: true, enablePrintPageNumbers: !isFixedBook(book) },
    clients: { glossary: new BookReferences(book), reference: new BookReferences(book) },
    mathSchemaHost: env.MATH_SCHEMA_HOST,
    trustedOrigins: env.EMBEDDED_CONTENT_ORIGINS,
    identityOrigins: URL.canParse(identityService) ? [new URL(identityService).origin] : [],
  };
}
