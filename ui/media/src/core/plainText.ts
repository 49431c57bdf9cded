import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';

/** Without markup, for names and reports. */
export function plainText(content: Content): string {
  if (typeof content === 'string') return Utilities.stripHtml(content).trim();
  if (Array.isArray(content)) return content.map(plainText).filter(Boolean).join(' ');
  return content ? plainText(content.text ?? content.content) : '';
}
