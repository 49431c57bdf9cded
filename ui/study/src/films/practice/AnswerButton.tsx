import { type CSSProperties, type MouseEvent, type ReactNode, useState } from 'react';

import css from './practice.module.css';

export type HoverStyles = CSSProperties & { hover?: CSSProperties };

interface AnswerButtonProps {
  href: string;
  'aria-label': string;
  /** No answer has been chosen. */
  isWaiting: boolean;
  container?: HoverStyles;
  label?: HoverStyles;
  onClick: (event: MouseEvent) => void;
  children: ReactNode;
}

/** Leads to where the right answer is shown. */
export function AnswerButton({ isWaiting, container, label, children, ...link }: AnswerButtonProps) {
  const [isHovered, setHovered] = useState(false);
  const toStyle = ({ hover, ...style }: HoverStyles = {}) => (isHovered ? { ...style, ...hover } : style);
  return (
    <span className={css.answer} data-waiting={isWaiting}>
      <a
        {...link}
        aria-disabled={isWaiting || undefined}
        target="_blank"
        rel="noreferrer"
        className={css.answerLink}
        style={toStyle(container)}
        onPointerEnter={() => setHovered(true)}
        onPointerLeave={() => setHovered(false)}
      >
        <span style={toStyle(label)}>{children}</span>
      </a>
    </span>
  );
}
