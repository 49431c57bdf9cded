export { cleanMarkup } from './cleanMarkup.ts';
export { RichText } from './RichText.tsx';
export type { ContentRecord } from './richTextFormatter.ts';
export type { Content, ContentItem } from './textFromContent.tsx';
