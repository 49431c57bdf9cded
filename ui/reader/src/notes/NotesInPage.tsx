/*
 * Joins one page's annotation library to the user's stored notes and renders nothing itself. Once
 * the library is found in the page's window, a PageNotes is kept in state, and the later steps
 * wait for it. They load and follow stored notes, store what the page's own frame reports, and
 * list the notes in studyPages while the page is shown.
 */
import type { AnnotationInterface } from '@velmora/annotations/library';
import { onNotesChanged } from '@velmora/annotations/sync';
import { getIsStudent } from '@velmora/framework/books';
import { eventBus } from '@velmora/framework/bus';
import { downloadManager } from '@velmora/pipeline/downloads';
import { useEffect, useEffectEvent, useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { getFrameApi } from '../frame/frameApi.ts';
import { usePageMessage } from '../messages/pageMessages.ts';
import type { PageToolProps } from '../page/pageToolProps.ts';
import { PageNotes } from './pageNotes.ts';
import { reportStoreFailure } from './storeFailure.ts';
import { studyPages } from './studyPages.ts';

/** Draws the user's notes in a page, and stores those that are made there. */
export function NotesInPage({ page, isShown }: PageToolProps) {
  const { book } = useBookSession();
  const [notes, setNotes] = useState<PageNotes>();
  // As an effect event this reads the latest book without making it a dependency: only another
  // page joins anew.
  const join = useEffectEvent((annotations: AnnotationInterface) => {
    const { bookId } = book.details;
    const entry = downloadManager.findStored(bookId)?.entry;
    const place = { bookId, pageId: page.item.id, courseId: entry?.course_id };
    setNotes(new PageNotes({ page, annotations, place, isInstructor: !getIsStudent(entry) }));
  });
  useEffect(() => {
    let isLeft = false;
    // The library may turn up after the page was left; without isLeft its notes would then replace
    // those of the next page.
    void findAnnotations(page.document.defaultView).then((annotations) => !isLeft && join(annotations));
    return () => {
      isLeft = true;
    };
  }, [page]);

  useEffect(() => {
    if (!notes) return undefined;
    const report = (error: unknown) => console.error('Notes are missing in a page:', error);
    // load only queues its read, so the listener below is there before the read begins and no
    // change falls between. Changes wait in the same queue until the load is over.
    notes.load().catch(report);
    return onNotesChanged((changes) => void notes.take(changes).catch(report));
  }, [notes]);
  usePageMessage('highlight', (change, frame) => {
    if (!notes || !change || frame !== page.frame) return;
    notes.store(change).catch(reportStoreFailure);
  });

  useEffect(() => {
    // What the lightbox shows enlarged is for reading only.
    if (!notes || !isShown || page.frame.closest('[role="dialog"]')) return undefined;
    const remove = studyPages.add(notes);
    // What is open over the page doesn't hear of clicks into its frame.
    const tell = () => eventBus.publish('page-click-castrel-viewer');
    page.document.addEventListener('pointerdown', tell);
    page.document.addEventListener('scroll', tell);
    page.document.addEventListener('contextmenu', holdBrowserMenu);
    return () => {
      page.document.removeEventListener('pointerdown', tell);
      page.document.removeEventListener('scroll', tell);
      page.document.removeEventListener('contextmenu', holdBrowserMenu);
      remove();
    };
  }, [notes, isShown, page]);

  return null;
}

/** The page's script starts the library once it has the reader's context. */
function findAnnotations(view: Window | null): Promise<AnnotationInterface> {
  return new Promise((resolve) => {
    const { annotationInterface } = view?.vazovidov ?? {};
    // A library that is there already is taken at once; otherwise the promise stays pending until
    // the mount event brings the interface.
    if (annotationInterface) resolve(annotationInterface);
    else {
      getFrameApi(view)?.dispatcher.on('annotation-mount', ({ data }) => data && resolve(data.interface));
    }
  });
}

/** For selected words the study menu opens, as the button is released. */
function holdBrowserMenu(event: Event): void {
  // A target such as the document itself has no closest; it counts as no field, so the menu is
  // held there too.
  const isField = (event.target as Element).closest?.('input, textarea, [contenteditable]');
  if (!isField) event.preventDefault();
}
