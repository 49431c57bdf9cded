import { type LucideIcon, GalleryVerticalEnd, MessageCircle } from 'lucide-react';

import type { BookSession } from '../book/bookSession.ts';
import type { PopupItem } from '../frame/learningContext.ts';
import { openedNote } from '../study/openedNote.ts';
import { selectionServices } from '../study/selectionServices.ts';
import { createTermCard, readText } from '../study/termCard.ts';
import type { TextId } from '../texts/index.ts';

/** What can be done with a term, besides reading its explanation: a button in the glossary's popup. */
export interface TermTool {
  label: TextId;
  Icon: LucideIcon;
  /** Always, unless it says otherwise. */
  isOffered?: () => boolean;
  /** Takes the keys, which else go back to the page. */
  takesKeys?: boolean;
  use: (term: PopupItem, session: BookSession) => void;
}

export const TERM_TOOLS: readonly TermTool[] = [
  {
    label: 'tellMeMore',
    Icon: MessageCircle,
    isOffered: () => selectionServices.askTutor !== undefined,
    // Some notes explain a word without naming it.
    use: ({ term, meaning }) => selectionServices.askTutor?.({ selectedText: readText(term || meaning) }),
  },
  {
    label: 'openInFlashcards',
    Icon: GalleryVerticalEnd,
    takesKeys: true,
    use: (term, session) => openedNote.open(createTermCard(term, session)),
  },
];
