export type { AnnotationClient } from './analytics/contentSelectorAnalytics.ts';
export type { AnnotationInHand } from './menu/annotationInHand.ts';
export type { AnnotationsCount } from './menu/studyOptionsMenuProps.ts';
export { ContentSelector, ContentSelectorContext } from './selector/ContentSelector.tsx';
export type {
  AnnotationChanges,
  AudioPosition,
  ContentSelectorSettings,
  DoneCallback,
  SelectedContent,
  FlashcardPopupProps,
  NotePopupProps,
  Point,
  PointOrigin,
} from './selector/contentSelectorProps.ts';
export { HighlightColorPicker } from './menu/HighlightColorPicker.tsx';
export { type ThemeProps, ThemePropsTable } from './theme/themeProps.table.ts';
export type { CustomMenuOptions } from './tools.table.ts';
