import { getStore } from '../platform/stores/pageStores.ts';
import type { MessageId } from './messageIds.ts';

/** A text in the page's language; empty on pages without texts. */
export function getPageMessage(id: MessageId): string {
  return getStore('languages')?.getMessage(id) ?? '';
}
