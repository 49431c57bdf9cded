export { cleanMarkup, isSafeLink } from './cleanMarkup.ts';
export { completeAddresses, escapeHtml, unEscapeHtml } from './markupText.ts';
export { RichText } from './RichText.tsx';
export type { Content, ContentItem } from './textFromContent.tsx';
