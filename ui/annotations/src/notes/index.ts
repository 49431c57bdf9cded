export { AnnotationPayloadUtil } from './annotationPayloadUtil.ts';
export { readWords } from './highlightWords.ts';
export { NoteConverter, type NotePage } from './noteConverter.ts';
