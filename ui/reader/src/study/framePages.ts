/*
 * Answers the study tools for pages in frames by passing each question to the annotation library
 * of the active page. Nothing is kept here: each call looks up `studyPages.active` anew, so two
 * calls may concern different pages. Without an active page, lookups give undefined, false or zero
 * instead of failing.
 */
import { AnnotationConstants, type LibraryAnnotation } from '@velmora/annotations/library';

import { placeInWindow } from '../messages/placeInWindow.ts';
import { studyPages } from '../notes/studyPages.ts';
import type { SelectionSource } from './selectionSource.ts';

const { annotationTypes, frameAnnotationsLimit } = AnnotationConstants;

/** Pages in frames, each with the annotation library inside. */
export const framePages: SelectionSource = {
  annotationsLimit: frameAnnotationsLimit,
  get item() {
    return studyPages.active?.page.item;
  },
  get: (config) => studyPages.active?.annotations.get({ config }),
  copy: (annotation, options) =>
    studyPages.active?.annotations.copyContent(annotation as Partial<LibraryAnnotation>, options),
  create: (annotation) => studyPages.active?.annotations.create(annotation),
  focus: () => document.getElementById('contentIframe')?.focus(),
  clear: () => studyPages.active?.page.document.getSelection()?.removeAllRanges(),
  getServerId: (id) => studyPages.active?.getServerId(id),
  isForeign: ({ id }) => typeof id === 'number' && (studyPages.active?.isForeign(id) ?? false),
  // Async so that callers get a promise even without an active page: `Add` calls `then` on the
  // result at once.
  whenStored: async (id) => studyPages.active?.whenStored(id),
  countAnnotations: () => {
    const annotations = [...(studyPages.active?.annotations.config.localStore.values() ?? [])];
    const count = (type: string) =>
      annotations.filter(({ annotationType }) => annotationType === type).length;
    return {
      notesCount: count(annotationTypes.highlight),
      flashcardsCount: count(annotationTypes.flashcard),
    };
  },
  toWindowPoint: ({ top, left }, origin) => {
    const { page } = studyPages.active ?? {};
    if (!page) return { top, left };
    const { scrollX, scrollY } = page.document.defaultView!;
    // Points of the page count from the top of its document, so the scrolling comes off first: top
    // 1200 with scrollY 1000 is 200 within the frame. `placeInWindow` then takes the frame's own
    // place into account.
    const scrolled = origin === 'page' ? { top: top - scrollY, left: left - scrollX } : { top, left };
    return placeInWindow(page.frame, scrolled);
  },
};
