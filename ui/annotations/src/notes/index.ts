export { AnnotationPayloadUtil } from './annotationPayloadUtil.ts';
export { NoteConverter, type NotePage } from './noteConverter.ts';
