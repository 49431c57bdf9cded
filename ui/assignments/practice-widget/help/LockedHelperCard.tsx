import { Lock } from 'lucide-react';

import type { MessageId } from '../pieces/messages.ts';
import { useMessage } from '../pieces/WidgetContext.tsx';

interface LockedHelperCardProps {
  cardId: string;
  /** From 1. */
  cardIndex: number;
  totalCards: number;
  questionLabelId: string;
  title: string;
  /** From 0. */
  unlockIndex: number;
}

const UNLOCKS: readonly MessageId[] = [
  'mcqWidget.helperCard.unlockAfterFirstIncorrect',
  'mcqWidget.helperCard.unlockAfterSecondIncorrect',
  'mcqWidget.helperCard.unlockAfterThirdIncorrect',
];

/** Help that opens later on, and says when. */
export function LockedHelperCard(props: LockedHelperCardProps) {
  const { cardId, cardIndex, totalCards, questionLabelId, title, unlockIndex } = props;
  const say = useMessage();
  const unlock = say(UNLOCKS[unlockIndex] ?? UNLOCKS[0]!);
  const position = say('mcqWidget.helperCard.position', { current: cardIndex, total: totalCards });
  const ids = ['context', 'title-a11y', 'unlock-a11y'].map((part) => `${cardId}-${part}`);
  return (
    <fieldset
      id={cardId}
      // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex -- By keys, too, it is found before it opens.
      tabIndex={0}
      aria-labelledby={ids.join(' ')}
      aria-describedby={questionLabelId}
      className="helper-card-locked"
    >
      <span id={ids[0]} className="sr-only">
        {position}, {say('mcqWidget.helperCard.locked')}.
      </span>
      <span id={ids[1]} className="sr-only">
        {title}, {say('mcqWidget.helperCard.titleSuffix')}.
      </span>
      <span id={ids[2]} className="sr-only">
        {unlock}.
      </span>
      <Lock size={16} color="var(--theme-graded-indicator-text)" aria-hidden="true" />
      <p aria-hidden="true">{unlock}</p>
    </fieldset>
  );
}
