export { AnnotationConstants, type Theme, toTheme } from './annotationConstants.table.ts';
export { AnnotationHandler } from './annotationHandler.ts';
export type {
  AnnotationInterface,
  CopyOptions,
  CopyResult,
  SerializerOptions,
} from './annotationInterface.ts';
export { AnnotationUtil, type NoteType } from './annotationUtil.ts';
export type { TransferredAnnotation } from './copyAnnotation.ts';
export { Dispatcher, type FrameMessage, type HostMessage } from './dispatcher.ts';
export type { ContentEntry, SimpleEntry } from './highlightContent.ts';
export type { FrameNamespace } from './frameNamespace.ts';
export type { HighlightDescriptor, LibraryAnnotation } from './libraryAnnotation.ts';
export type { AnnotationChange, HandleEvent, HandleHover, LibraryTopics } from './libraryTopics.ts';
export { normalizeNodes } from './page/storedRange.ts';
export { contentChildren, XPath } from './page/xPath.ts';
export { createIcons } from './drawing/handleIcons.ts';
export { createTiles } from './drawing/underlineTiles.ts';
