import { type LucideIcon, GalleryVerticalEnd } from 'lucide-react';

import type { BookSession } from '../book/bookSession.ts';
import type { PopupItem } from '../frame/learningContext.ts';
import { openedNote } from '../study/openedNote.ts';
import { createTermCard } from '../study/termCard.ts';
import type { TextId } from '../texts/index.ts';

/** What can be done with a term, besides reading its explanation: a button in the glossary's popup. */
export interface TermTool {
  label: TextId;
  Icon: LucideIcon;
  use: (term: PopupItem, session: BookSession) => void;
}

export const TERM_TOOLS: readonly TermTool[] = [
  {
    label: 'newFlashcard',
    Icon: GalleryVerticalEnd,
    use: (term, session) => openedNote.open(createTermCard(term, session)),
  },
];
