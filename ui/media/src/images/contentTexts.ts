import type { Content } from '@velmora/framework/content';

export { plainText } from '../core/plainText.ts';

/** Nobody sees them, and publishers leave them in captions that are none. */
const FILLERS = /&ZeroWidthSpace;|&#8203;|&#x200B;?|\u200B/gi;

/** Hard spaces are fillers at the ends of a text, and part its words elsewhere. */
const clean = (text: string) => text.replace(FILLERS, '').replaceAll('&nbsp;', ' ').trim();

/** A text of fillers alone stays as it is, and counts as none. Parts keep the spaces between them. */
export function cleanCaption(caption: Content): Content {
  if (typeof caption === 'string') return clean(caption) || caption;
  if (!Array.isArray(caption)) return caption;
  return caption.map((part) => {
    if (typeof part === 'string') return clean(part) && part;
    if (!part?.text || part.type === 'mathML' || clean(part.text)) return part;
    return { ...part, text: '' };
  });
}

/** Whether there is anything to be read. */
export function hasContent(content: Content): boolean {
  if (typeof content === 'string') return clean(content) !== '';
  if (Array.isArray(content)) return content.some(hasContent);
  return Boolean(content && (hasContent(content.text) || hasContent(content.content)));
}
