import type { Messages, MessageTable } from '@velmora/framework/texts';

import en from '../locales/en.json';
import own from '../texts/en.json';
import { messageNotes } from './messageNotes.table.ts';

/** Ids that no table holds: another id's texts stand in for them, in every language. */
export const twins = {
  DisplayLanguage: 'displayLanguage',
  PrevSectionSkin1: 'PrevSection',
  SectionsMenuHeader: 'Sections',
  ToggleCaptionOff: 'toggleCaptionOff ',
  ToggleCaptionOn: 'toggleCaptionOn ',
  TranscriptionClose: 'transcriptionClose',
  audioCollapseAll: 'audioCollapse',
  audioExpandAll: 'audioExpand',
  previous: 'previous_button',
} as const satisfies Record<string, keyof typeof en>;

/** Ids are compared exactly: some differ in case alone, and six end with a blank. */
export type MediaMessageId = keyof typeof en | keyof typeof twins | keyof typeof own;

declare global {
  interface MessageCatalogues {
    media: Record<MediaMessageId, string>;
  }
}

export interface MediaMessage {
  id: MediaMessageId;
  /** For translators. */
  description: string;
  defaultMessage: string;
}

const englishTexts = { ...en, ...textsOfTwins(en), ...own };

/** Every text that the library shows or speaks, with its English wording. */
export const mediaMessages = Object.fromEntries(
  Object.entries(englishTexts).map(([id, defaultMessage]) => [
    id,
    { id, description: messageNotes[id] ?? '', defaultMessage },
  ]),
) as Record<MediaMessageId, MediaMessage>;

/** A given table with our own texts of its language and English in its gaps, which the formatter would report as errors. */
export function fillGaps(table: MessageTable, english: MessageTable, ownTable: MessageTable): Messages {
  const texts = { ...englishTexts, ...english, ...ownTable, ...table };
  return { ...texts, ...textsOfTwins(texts) } as Messages;
}

function textsOfTwins(table: MessageTable): Record<keyof typeof twins, string> {
  const texts = Object.entries(twins).map(([id, twin]) => [id, table[twin]]);
  return Object.fromEntries(texts) as Record<keyof typeof twins, string>;
}
