import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';

/** Where one line ends and another follows at once. */
const LINE_ENDS = /(?:<\/(?:p|div|li|h[1-6])>|<br[^>]*>)(?=\S)/gi;

/** Without markup, for names and reports. */
export function plainText(content: Content): string {
  if (typeof content === 'string') return Utilities.stripHtml(content.replace(LINE_ENDS, '$& ')).trim();
  if (Array.isArray(content)) return content.map(plainText).filter(Boolean).join(' ');
  return content ? plainText(content.text ?? content.content) : '';
}
