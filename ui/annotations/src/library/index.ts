export {
  AnnotationConstants,
  type AnnotationType,
  type Theme,
  toTheme,
} from './annotationConstants.table.ts';
export { AnnotationHandler } from './annotationHandler.ts';
export type {
  AnnotationInterface,
  CopyOptions,
  CopyResult,
  CreationData,
  SelectionContent,
  SerializerOptions,
} from './annotationInterface.ts';
export { AnnotationUtil, type NoteType } from './annotationUtil.ts';
export type { TransferredAnnotation } from './copyAnnotation.ts';
export { Dispatcher, type FrameMessage, type HostMessage } from './dispatcher.ts';
export type { ContentEntry, SimpleEntry } from './highlightContent.ts';
export type { FrameNamespace } from './frameNamespace.ts';
export type { HighlightDescriptor, LibraryAnnotation, StoredRange } from './libraryAnnotation.ts';
export type {
  AnnotationChange,
  HandleEvent,
  HandleHover,
  LibraryTopics,
  TappedHighlight,
} from './libraryTopics.ts';
export type { LibraryOptions, PageBus } from './libraryOptions.ts';
export { normalizeNodes } from './page/storedRange.ts';
export { contentChildren, XPath } from './page/xPath.ts';
export { createIcons } from './drawing/handleIcons.ts';
export { createTiles } from './drawing/underlineTiles.ts';
