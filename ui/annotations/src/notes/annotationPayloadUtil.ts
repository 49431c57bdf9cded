import { Utilities } from '@velmora/framework/utilities';

import { AnnotationConstants, type HighlightDescriptor, type LibraryAnnotation } from '../library/index.ts';

const { notesVersion, previousNotesVersion, annotationColors, annotationTypes } = AnnotationConstants;

let version: string = notesVersion;
let isRightToLeft = false;

/** The annotation with what its host knows of its page besides. */
type HostAnnotation = Partial<Omit<LibraryAnnotation, 'id' | 'highlight'>> & {
  highlight?: Partial<HighlightDescriptor>;
  pageId?: string;
};

/** What notes and flashcards carry besides the highlight. */
export const AnnotationPayloadUtil = {
  setVersion(name: string): void {
    version = name;
  },
  getVersion: (): string => version,

  getContextualInfo(chapterId = '', chapterTitle = '') {
    if (version !== previousNotesVersion) return { chapterId, chapterTitle };
    return [
      { key: 'chapterId', value: chapterId },
      { key: 'chapterTitle', value: chapterTitle },
    ];
  },

  getColorName: (colorCode = ''): string =>
    annotationColors.find((color) => color.colorCode === colorCode.toLowerCase())?.colorName ?? '',

  getFlashcardData({ pageId, selectedText, highlight, updatedTime }: HostAnnotation, courseId?: string) {
    return {
      type: 'LUMBRA',
      courseId,
      courseIdType: 'Registrar',
      pageId,
      selectedText,
      hasMathml: highlight?.hasMathml,
      highlightedTextRange: highlight?.ranges?.[0],
      modificationDt: updatedTime,
    };
  },

  getNoteContent: ({ highlight, color, shareable, chapter }: HostAnnotation) => ({
    highlight,
    color,
    shared: shareable,
    data: { title: chapter?.pageTitle ?? '' },
    annotationType: annotationTypes.highlight,
  }),

  getOfflineId: (): number => Math.floor(Math.random() * 1000),
  getTime: (): number => Date.now(),

  setRtlLanguage(language: string): void {
    isRightToLeft = Utilities.isRTL(language);
  },
  getRtlLanguage: (): boolean => isRightToLeft,
};
