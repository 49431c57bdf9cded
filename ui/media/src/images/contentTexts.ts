import type { Content } from '@velmora/framework/content';

export { plainText } from '../core/plainText.ts';

/** What publishers leave in captions that are none. */
const FILLERS = /&ZeroWidthSpace;|&#8203;|&#x200B;?|&nbsp;|\u200B/gi;

/** A caption without fillers; a text of fillers alone stays as it is, and counts as none. */
export function cleanCaption(caption: Content): Content {
  if (typeof caption === 'string') return caption.replace(FILLERS, '') || caption;
  if (!Array.isArray(caption)) return caption;
  return caption.map((part) => {
    if (typeof part === 'string') return part.replace(FILLERS, '').trim();
    if (!part?.text || part.type === 'mathML') return part;
    return { ...part, text: part.text.replace(FILLERS, '').trim() };
  });
}

/** Whether there is anything to be read. */
export function hasContent(content: Content): boolean {
  if (typeof content === 'string') return content.replace(FILLERS, '').trim() !== '';
  if (Array.isArray(content)) return content.some(hasContent);
  return Boolean(content && (hasContent(content.text) || hasContent(content.content)));
}
