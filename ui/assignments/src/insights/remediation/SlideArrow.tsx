import IconButton from '@mui/material/IconButton';
import type { KeyboardEvent, MouseEvent } from 'react';
import { makeStyles } from 'tss-react/mui';

import { ACTIVATION_KEYS } from '../../foundation/constants.ts';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { tokens } from '../../foundation/styles/tokens.ts';
import { useText } from '../texts/index.ts';

interface SlideArrowProps {
  /** Null where there is nothing more that way. */
  onClick?: ((event: MouseEvent) => void) | null;
  /** The right arrow says true. */
  onEnterEvent?: (isRight?: boolean) => void;
  disabled?: boolean;
  classes?: { root?: string };
}

const useStyles = makeStyles({ name: 'SlideArrow' })({
  root: {
    width: 32,
    height: 32,
    padding: 8,
    borderRadius: '50%',
    border: `1px solid ${tokens.cardBorderColor}`,
    background: tokens.cardBgColor,
    color: tokens.navyColor,
    '&[aria-disabled="true"]': {
      opacity: 0.32,
      backdropFilter: 'blur(12px)',
      outline: 'none',
      pointerEvents: 'none',
    },
  },
  left: { transform: 'rotate(180deg)' },
});

export const SlideArrowLeft = (props: SlideArrowProps) => <SlideArrow {...props} side="left" />;
export const SlideArrowRight = (props: SlideArrowProps) => <SlideArrow {...props} side="right" />;

function SlideArrow({
  side,
  onClick = null,
  onEnterEvent,
  disabled = false,
  classes: own,
}: SlideArrowProps & { side: 'left' | 'right' }) {
  const { classes, cx } = useStyles(undefined, { props: { classes: own } });
  const say = useText();
  const isRight = side === 'right';
  const handleKey = (event: KeyboardEvent) => {
    event.stopPropagation();
    if (!ACTIVATION_KEYS.includes(event.code)) return;
    if (isRight) onEnterEvent?.(true);
    else onEnterEvent?.();
  };
  return (
    <IconButton
      className={cx(classes.root, `slider-arrow-${side}`)}
      data-type={isRight ? 'navRight' : 'navLeft'}
      aria-label={say(isRight ? 'nextCards' : 'previousCards')}
      aria-disabled={onClick === null}
      tabIndex={onClick === null ? -1 : 0}
      disabled={disabled}
      onClick={onClick ?? undefined}
      onKeyDown={handleKey}
    >
      <LibraryIcon name="ChevronIcon" size={16} className={isRight ? undefined : classes.left} />
    </IconButton>
  );
}
