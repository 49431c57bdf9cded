import { ConfirmationCard } from '@velmora/assignments/foundation';
import { useState } from 'react';

interface Question {
  title: string;
  content: string;
  confirmText: string;
  cancelText: string;
  onConfirm: () => void;
}

/** Asks before something is done; `questionCard` is drawn where the question may cover the page. */
export function useQuestion() {
  const [question, ask] = useState<Question | null>(null);
  return { ask, questionCard: question && <ConfirmationCard open {...question} onClose={() => ask(null)} /> };
}
