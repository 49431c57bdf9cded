import type { MessageId } from './messages.ts';

/** How sure a student is of a question; `status` names its colours. */
export const CONFIDENCE_TAGS = {
  great: { message: 'confidenceTag.great', status: 'great' },
  okay: { message: 'confidenceTag.okay', status: 'okay' },
  needsWork: { message: 'confidenceTag.needsWork', status: 'needsreview' },
} as const satisfies Record<string, { message: MessageId; status: string }>;

export type ConfidenceKey = keyof typeof CONFIDENCE_TAGS;
