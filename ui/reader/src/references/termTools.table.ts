import type { LucideIcon } from 'lucide-react';

import type { PopupItem } from '../frame/learningContext.ts';
import type { TextId } from '../texts/index.ts';

/** What can be done with a term, besides reading its explanation: a button in the glossary's popup. */
export interface TermTool {
  label: TextId;
  Icon: LucideIcon;
  use: (term: PopupItem) => void;
}

export const TERM_TOOLS: readonly TermTool[] = [];
