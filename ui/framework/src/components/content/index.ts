export { RichText } from './RichText.tsx';
export type { Content, ContentItem } from './textFromContent.tsx';
