import visuallyHidden from '@mui/utils/visuallyHidden';
import type { ElementType, ReactNode } from 'react';
import { makeStyles } from 'tss-react/mui';

import { MathMarkdownText } from '../formulas/MathMarkdownText.tsx';
import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { rem, tokens } from '../styles/tokens.ts';
import { useLibraryText } from '../texts/LibraryTexts.tsx';
import { ANSWER_LOOKS, type AnswerLook } from './answerLooks.table.ts';

interface LetteredAnswerProps {
  /** From 0: the first answer is "A". */
  position: number;
  /** Text with markdown and formulas. */
  label?: string | null;
  look?: AnswerLook;
  /** A line under the label, such as "Correct answer". */
  caption?: ReactNode;
  /** In place of the sign at the end of the row. */
  mark?: ReactNode;
  /** "li" in a list of answers. */
  component?: ElementType;
  className?: string;
}

const useStyles = makeStyles({ name: 'LetteredAnswer' })({
  root: {
    display: 'grid',
    gridTemplateColumns: `${rem(24)} minmax(0, 1fr) auto`,
    alignItems: 'center',
    gap: 12,
    boxSizing: 'border-box',
    padding: '10px 12px',
    borderRadius: 8,
    border: '1px solid',
    listStyle: 'none',
  },
  disc: {
    display: 'grid',
    placeItems: 'center',
    boxSizing: 'border-box',
    width: rem(24),
    height: rem(24),
    borderRadius: '50%',
    border: '1px solid',
    fontSize: tokens.fontSize12,
    fontWeight: tokens.fontWeight600,
  },
  caption: { fontSize: tokens.fontSize12, lineHeight: tokens.lineHeight20 },
  mark: { width: rem(18), height: rem(18), border: 0, color: '#ffffff' },
});

const MARKS = { correct: 'TickIcon', wrong: 'CloseIcon', plain: null } as const;
const MEANINGS = { correct: 'mcqComponent.correctAnswer', wrong: 'wrongAnswer', plain: null } as const;

/** One answer of a question with its letter, marked as right or wrong where that is known. */
export function LetteredAnswer({
  position,
  label,
  look = 'plain',
  caption,
  mark,
  component: Row = 'div',
  className,
}: LetteredAnswerProps) {
  const { classes, cx } = useStyles();
  const text = useLibraryText();
  const colors = ANSWER_LOOKS[look];
  const meaning = MEANINGS[look];
  return (
    <Row
      className={cx(classes.root, className)}
      style={{ borderColor: colors.border, background: colors.background, color: colors.label }}
    >
      <span
        className={classes.disc}
        style={{
          borderColor: colors.letterBorder,
          background: colors.letterBackground,
          color: colors.letterText,
        }}
      >
        {String.fromCharCode(65 + position)}
      </span>
      <span>
        <MathMarkdownText component="span" variant="inherit" text={label} sx={{ display: 'block' }} />
        {caption && <span className={classes.caption}>{caption}</span>}
        {!caption && meaning && <span style={visuallyHidden}>{text(meaning)}</span>}
      </span>
      {mark ??
        (colors.mark && (
          <span className={cx(classes.disc, classes.mark)} style={{ background: colors.mark }}>
            <LibraryIcon name={MARKS[look]} size={12} />
          </span>
        ))}
    </Row>
  );
}
