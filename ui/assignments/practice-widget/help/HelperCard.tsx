import type { ReactNode } from 'react';

export interface HelpAction {
  label: string;
  a11yLabel: string;
  onClick: () => void;
}

interface HelperCardProps {
  cardId: string;
  cardIndex: number;
  totalCards: number;
  questionLabelId: string;
  icon: ReactNode;
  title: string;
  description: string;
  isLoading: boolean;
  actions: readonly HelpAction[];
}

/** Help that the student can use. */
export function HelperCard(props: HelperCardProps) {
  const { cardId, cardIndex, totalCards, questionLabelId, icon, title, description, isLoading, actions } =
    props;
  return (
    <fieldset
      id={cardId}
      aria-label={`${title} (${cardIndex}/${totalCards})`}
      aria-describedby={questionLabelId}
      aria-busy={isLoading || undefined}
      className="helper-card"
    >
      <span className="helper-card-icon">{icon}</span>
      <div className="helper-card-text">
        <div className="helper-card-title">{title}</div>
        <div className="helper-card-description">{description}</div>
      </div>
      {isLoading && <span className="helper-card-loading" />}
      {actions.length > 0 && (
        <div className="helper-card-actions">
          {actions.map(({ label, a11yLabel, onClick }) => (
            <button key={a11yLabel} type="button" aria-label={a11yLabel} onClick={onClick}>
              {label}
            </button>
          ))}
        </div>
      )}
    </fieldset>
  );
}
