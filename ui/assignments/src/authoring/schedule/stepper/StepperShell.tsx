import { type ReactNode, useEffect, useRef } from 'react';
import { makeStyles } from 'tss-react/mui';

import { PillButton } from '../../../foundation/blocks/PillButton.tsx';
import { DashboardCard } from '../../../foundation/cards/DashboardCard.tsx';
import { rem, tokens } from '../../../foundation/styles/tokens.ts';
import { QuickScheduleStepper } from './QuickScheduleStepper.tsx';
import type { Step } from './steps.ts';
import type { StepValues } from './useQuickScheduleStepper.ts';

/** What a step's content can do with the steps. */
export interface StepInterface {
  activeStep?: Step;
  activeStepIndex: number;
  onNext: () => void;
  onPrevious: () => void;
  onBack: () => void;
  onSkip: () => void;
  onComplete: (values?: StepValues) => void;
  onClose: () => void;
}

interface StepperShellProps {
  title: string;
  steps: readonly Step[];
  activeStepId: string;
  completedStepIds?: readonly string[];
  onStepChange?: (stepId: string) => void;
  onStepComplete?: (stepId: string, values?: StepValues) => void;
  onBackNavClick?: () => void;
  /** Small print under everything. */
  disclaimer?: string;
  /** The step that has the buttons Cancel and Finish. */
  footerActionsStepId?: string;
  cancelButtonLabel?: string;
  finishButtonLabel?: string;
  onFooterCancel?: () => void;
  onFooterFinish?: () => void;
  isFinishDisabled?: boolean;
  children: ReactNode | ((activeStepId: string, step: StepInterface) => ReactNode);
  classes?: Partial<Record<keyof ReturnType<typeof useStyles>['classes'], string>>;
}

const useStyles = makeStyles({ name: 'StepperShell' })({
  root: {
    padding: 16,
    borderRadius: 24,
    background: 'light-dark(#efeef7, #1b1930)',
    [tokens['md-sm-maxwidth']]: { padding: 12, borderRadius: 16 },
  },
  header: { flexWrap: 'nowrap', [tokens['md-sm-maxwidth']]: { flexWrap: 'wrap' } },
  headerLeft: { minWidth: 0, [tokens['md-sm-maxwidth']]: { flexDirection: 'row', alignItems: 'center' } },
  title: { overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: 'nowrap' },
  actionsRight: { [tokens['md-sm-maxwidth']]: { width: '100%', alignItems: 'flex-end' } },
  // The heading above it is to be seen, too.
  step: { outline: 'none', scrollMarginTop: rem(112) },
  footer: {
    display: 'flex',
    justifyContent: 'flex-end',
    gap: 16,
    marginTop: 16,
    [tokens['md-sm-maxwidth']]: { flexDirection: 'column' },
  },
  footerButton: { minWidth: rem(140) },
  disclaimer: {
    margin: '16px 0 0',
    color: tokens.mutedTextColor,
    fontSize: tokens.fontSize12,
    lineHeight: 1.5,
  },
});

/** The page in which something is made step by step. Its host keeps the steps. */
export function StepperShell(props: StepperShellProps) {
  const { title, steps, activeStepId, completedStepIds = [], onStepChange, onBackNavClick, children } = props;
  const { step, footer, footerButton, disclaimer, ...card } = useStyles(undefined, {
    props: { classes: props.classes },
  }).classes;
  const content = useRef<HTMLDivElement>(null);
  const shownStepId = useRef(activeStepId);
  useEffect(() => {
    if (shownStepId.current === activeStepId) return;
    shownStepId.current = activeStepId;
    // What was pressed is hidden or disabled now.
    content.current?.focus({ preventScroll: true });
    content.current?.scrollIntoView({ block: 'start' });
  }, [activeStepId]);
  return (
    <DashboardCard
      title={title}
      config={{ showBackNav: true }}
      onBackNavClick={() => onBackNavClick?.()}
      classes={card}
      actions={{
        right: [
          {
            type: 'custom',
            element: <QuickScheduleStepper {...{ steps, activeStepId, completedStepIds, onStepChange }} />,
          },
        ],
      }}
    >
      <div ref={content} tabIndex={-1} className={step}>
        {typeof children === 'function' ? children(activeStepId, toStepInterface(props)) : children}
      </div>
      {props.footerActionsStepId && props.footerActionsStepId === activeStepId && (
        <div className={footer}>
          <PillButton
            look="outlined"
            className={footerButton}
            onClick={() => (props.onFooterCancel ?? onBackNavClick)?.()}
          >
            {props.cancelButtonLabel ?? 'Cancel'}
          </PillButton>
          <PillButton
            className={footerButton}
            disabled={props.isFinishDisabled}
            onClick={() => props.onFooterFinish?.()}
          >
            {props.finishButtonLabel ?? 'Finish'}
          </PillButton>
        </div>
      )}
      {props.disclaimer && <p className={disclaimer}>{props.disclaimer}</p>}
    </DashboardCard>
  );
}

function toStepInterface({
  steps,
  activeStepId,
  onStepChange,
  onStepComplete,
  onBackNavClick,
}: StepperShellProps): StepInterface {
  const activeStepIndex = steps.findIndex(({ id }) => id === activeStepId);
  const activeStep = steps[activeStepIndex];
  const next = steps[activeStepIndex + 1];
  const goTo = (step?: Step) => {
    if (step && activeStep) onStepChange?.(step.id);
  };
  const goBack = () => goTo(steps[activeStepIndex - 1]);
  return {
    activeStep,
    activeStepIndex,
    onNext: () => goTo(next),
    onPrevious: goBack,
    onBack: goBack,
    onSkip: () => {
      if (!activeStep?.optional) return;
      onStepComplete?.(activeStepId, { skipped: true });
      if (next) goTo(next);
      else onBackNavClick?.();
    },
    onComplete: (values) => onStepComplete?.(activeStepId, values),
    onClose: () => onBackNavClick?.(),
  };
}
