import type { MessageId } from '../../messages/index.ts';
import { getPageStore } from './pageStore.ts';

/** A text in the page's language; empty on pages without texts. */
export function getPageMessage(id: MessageId): string {
  return getPageStore('languages')?.getMessage(id) ?? '';
}
