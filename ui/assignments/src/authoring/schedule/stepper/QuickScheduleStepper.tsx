import ButtonBase from '@mui/material/ButtonBase';
import { Fragment } from 'react';
import { makeStyles } from 'tss-react/mui';

import { LibraryIcon } from '../../../foundation/icons/LibraryIcon.tsx';
import { commonStyleHelpers } from '../../../foundation/styles/commonStyleHelpers.ts';
import { rem, tokens } from '../../../foundation/styles/tokens.ts';
import { useText } from '../texts/index.ts';
import { isReachable, type Step } from './steps.ts';

interface QuickScheduleStepperProps {
  steps: readonly Step[];
  activeStepId: string;
  completedStepIds?: readonly string[];
  onStepChange?: (stepId: string) => void;
}

const open = {
  border: `1px solid ${tokens.navyColor}`,
  background: tokens.cardBgColor,
  color: tokens.navyColor,
};

const useStyles = makeStyles({ name: 'QuickScheduleStepper' })((theme) => ({
  steps: {
    display: 'flex',
    justifyContent: 'center',
    alignItems: 'center',
    padding: '0 16px',
    [tokens['md-sm-maxwidth']]: { justifyContent: 'flex-end', width: '100%', padding: 0 },
  },
  step: {
    ...commonStyleHelpers().focusVisible,
    width: rem(32),
    height: rem(32),
    borderRadius: '50%',
    fontFamily: tokens.fontFamilyPlusSans,
    fontSize: tokens.fontSize14,
    fontWeight: tokens.fontWeight600,
  },
  active: { background: '#c1bfff', color: '#3d2180' },
  completed: { background: tokens.amethyst, color: theme.vars.palette.background.paper },
  open,
  locked: { ...open, opacity: 0.45, '&.Mui-disabled': { pointerEvents: 'auto', cursor: 'not-allowed' } },
  connector: { flex: 'none', width: 24, height: 1, background: tokens.navyColor },
}));

/** The steps of a page as numbered buttons, which lead back to what is completed and on to what comes next. */
export function QuickScheduleStepper({
  steps,
  activeStepId,
  completedStepIds = [],
  onStepChange,
}: QuickScheduleStepperProps) {
  const { classes, cx } = useStyles();
  const say = useText();
  if (steps.length < 2) return null;
  return (
    <nav aria-label={say('progress')} className={classes.steps}>
      {steps.map(({ id, label }, position) => {
        const isActive = id === activeStepId;
        const isCompleted = completedStepIds.includes(id);
        const isOpen = isReachable(id, steps, completedStepIds);
        const look = isActive ? 'active' : isCompleted ? 'completed' : isOpen ? 'open' : 'locked';
        const number = position + 1;
        return (
          <Fragment key={id}>
            {position > 0 && <span className={classes.connector} />}
            <ButtonBase
              className={cx(classes.step, classes[look])}
              aria-label={label || say('step', { number })}
              aria-current={isActive ? 'step' : undefined}
              disabled={isActive || !isOpen}
              onClick={() => onStepChange?.(id)}
            >
              {look === 'completed' ? <LibraryIcon name="TickIcon" size={16} /> : label || number}
            </ButtonBase>
          </Fragment>
        );
      })}
    </nav>
  );
}
