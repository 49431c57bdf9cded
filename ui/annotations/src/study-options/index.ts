export type { AnnotationClient } from './analytics/contentSelectorAnalytics.ts';
export type { AnnotationInHand } from './menu/annotationInHand.ts';
export type { AnnotationsCount } from './menu/StudyOptionsMenu.tsx';
export { ContentSelector, ContentSelectorContext } from './selector/ContentSelector.tsx';
export type {
  ContentSelectorSettings,
  FlashcardPopupProps,
  NotePopupProps,
  OnChange,
  Point,
  PointOrigin,
} from './selector/contentSelectorProps.ts';
export type { ThemeProps } from './theme/themeProps.table.ts';
export type { CustomMenuOptions } from './tools.table.ts';
