import Button from '@mui/material/Button';
import IconButton from '@mui/material/IconButton';
import type { MouseEvent } from 'react';

import { LoadingWrapper } from '../blocks/LoadingWrapper.tsx';
import { PillButton } from '../blocks/PillButton.tsx';
import { ALERT_VARIANT } from '../constants.ts';
import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { tokens } from '../styles/tokens.ts';
import { useLibraryText } from '../texts/LibraryTexts.tsx';
import { useAlertStyles } from './alertStyles.ts';

interface AlertAction {
  label?: string;
  onClick?: (event: MouseEvent) => void;
  show?: boolean;
  disabled?: boolean;
  isLoading?: boolean | null;
}

interface InlineActionAlertProps {
  message?: string;
  /** Empty for the plain form. */
  feedbackVariant?: 'warning' | 'alert' | 'info' | '';
  accentColor?: string;
  primaryButton?: AlertAction | null;
  secondaryButton?: AlertAction | null;
  /** Button of the "info" form, which has no others. */
  emailAction?: AlertAction | null;
  onClose?: (() => void) | null;
  className?: string;
  classes?: Partial<Record<keyof ReturnType<typeof useAlertStyles>['classes'], string>>;
}

const FEEDBACK = {
  [ALERT_VARIANT.WARNING]: { icon: 'BannerWarningIcon', color: '#EA7600' },
  [ALERT_VARIANT.ALERT]: { icon: 'AlertIcon', color: tokens.accentRedDark },
} as const;

/** Tells within a page what has happened or what is wrong, with what can be done about it. */
export function InlineActionAlert(props: InlineActionAlertProps) {
  const { message, feedbackVariant, accentColor = tokens.linkDefault, onClose } = props;
  const { classes, cx } = useAlertStyles(undefined, { props: { classes: props.classes } });
  const text = useLibraryText();
  if (!message) return null;

  if (feedbackVariant === ALERT_VARIANT.INFO) {
    const { emailAction } = props;
    return (
      <output className={cx(classes.root, classes.info, props.className)}>
        <span aria-hidden className={classes.bar} style={{ background: tokens.linkDefault }} />
        <LibraryIcon name="BannerInfoIcon" size={16} style={{ color: tokens.linkDefault, marginTop: 4 }} />
        <div className={cx(classes.message, classes.strong)}>
          {message}
          {isShown(emailAction) && (
            <div>
              <LoadingWrapper isLoading={emailAction.isLoading}>
                <Button
                  type="button"
                  className={classes.email}
                  disabled={emailAction.disabled}
                  startIcon={<LibraryIcon name="BannerEmailIcon" size={18} />}
                  onClick={emailAction.onClick}
                >
                  {emailAction.label}
                </Button>
              </LoadingWrapper>
            </div>
          )}
        </div>
      </output>
    );
  }

  const actions = [
    { look: 'outlined', action: props.secondaryButton },
    { look: 'filled', action: props.primaryButton },
  ] as const;
  const shown = actions.filter(({ action }) => isShown(action));
  const buttons = shown.length > 0 && (
    <div className={feedbackVariant ? classes.inlineButtons : classes.buttons}>
      {shown.map(({ look, action }) => (
        <LoadingWrapper key={look} isLoading={action?.isLoading}>
          <PillButton
            type="button"
            look={look}
            className={classes.button}
            disabled={action?.disabled}
            onClick={action?.onClick}
          >
            {action?.label}
          </PillButton>
        </LoadingWrapper>
      ))}
    </div>
  );

  if (!feedbackVariant) {
    return (
      <output className={cx(classes.root, classes.plain, props.className)}>
        <span aria-hidden className={classes.bar} style={{ background: accentColor }} />
        <span className={classes.message}>{message}</span>
        {buttons}
      </output>
    );
  }
  const { icon, color } = FEEDBACK[feedbackVariant];
  return (
    <output className={cx(classes.root, classes.feedback, onClose && classes.dismissable, props.className)}>
      <span aria-hidden className={classes.edge} style={{ background: color }} />
      <LibraryIcon name={icon} size={16} style={{ color }} />
      <span className={classes.message}>{message}</span>
      {buttons}
      {onClose && (
        <IconButton
          disableRipple
          className={classes.dismiss}
          aria-label={text('dismissAlert')}
          onClick={onClose}
        >
          <LibraryIcon name="BannerCloseIcon" size={16} />
        </IconButton>
      )}
    </output>
  );
}

function isShown(action?: AlertAction | null): action is AlertAction {
  return Boolean(action?.label) && action?.show !== false;
}
