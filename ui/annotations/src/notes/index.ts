export { AnnotationPayloadUtil } from './annotationPayloadUtil.ts';
export { quotedWords } from './highlightWords.ts';
export { NoteConverter, type NotePage } from './noteConverter.ts';
