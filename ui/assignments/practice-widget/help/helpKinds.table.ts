import { SquarePlay } from 'lucide-react';
import type { ComponentType } from 'react';

import { AiTutorIcon, ReadingIcon } from '../pieces/icons.tsx';
import type { MessageId } from '../pieces/messages.ts';

interface HelpKindRow {
  title: MessageId;
  /** Until the question was answered rightly. */
  description: MessageId;
  descriptionCorrect: MessageId;
  Icon: ComponentType<{ width?: number; height?: number; fill?: string; color?: string }>;
}

/** What can help with a question, in the order in which it opens. */
export const HELP_KINDS = {
  reading: {
    title: 'mcqWidget.helperCard.checkReading',
    description: 'mcqWidget.helperCard.readingDescription',
    descriptionCorrect: 'mcqWidget.helperCard.readingDescriptionCorrect',
    Icon: ReadingIcon,
  },
  video: {
    title: 'mcqWidget.helperCard.watchVideoTitle',
    description: 'mcqWidget.helperCard.watchVideoDescription',
    descriptionCorrect: 'mcqWidget.helperCard.watchVideoDescriptionCorrect',
    Icon: SquarePlay,
  },
  ai: {
    title: 'mcqWidget.helperCard.askAITitle',
    description: 'mcqWidget.helperCard.askAIDescription',
    descriptionCorrect: 'mcqWidget.helperCard.askAIDescriptionCorrect',
    Icon: AiTutorIcon,
  },
} as const satisfies Record<string, HelpKindRow>;

export type HelpKind = keyof typeof HELP_KINDS;
