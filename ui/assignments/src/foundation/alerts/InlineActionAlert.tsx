import Button from '@mui/material/Button';
import IconButton from '@mui/material/IconButton';
import type { MouseEvent } from 'react';
import { makeStyles } from 'tss-react/mui';

import { LoadingWrapper } from '../blocks/LoadingWrapper.tsx';
import { PillButton } from '../blocks/PillButton.tsx';
import { ALERT_VARIANT } from '../constants.ts';
import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { rem, tokens } from '../styles/tokens.ts';
import { useLibraryText } from '../texts/LibraryTexts.tsx';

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
  /** Of the "info" form, which has no other buttons. */
  emailAction?: AlertAction | null;
  onClose?: (() => void) | null;
  className?: string;
  classes?: Partial<Record<keyof ReturnType<typeof useStyles>['classes'], string>>;
}

const PHONE = '@media screen and (max-width: 767px)';

const useStyles = makeStyles({ name: 'InlineActionAlert' })({
  root: {
    display: 'flex',
    alignItems: 'center',
    gap: 12,
    boxSizing: 'border-box',
    width: '100%',
    background: tokens.quaternary,
    color: tokens.color_text_primary,
    fontSize: tokens.fontSize16,
    lineHeight: tokens.lineHeight24,
  },
  plain: {
    flexWrap: 'wrap',
    padding: 12,
    borderRadius: 16,
    [tokens['md-maxwidth']]: { flexDirection: 'column', alignItems: 'stretch' },
  },
  info: { alignItems: 'flex-start', marginBottom: 16, padding: 12, borderRadius: 8 },
  feedback: {
    position: 'relative',
    padding: 12,
    paddingInlineStart: 15,
    borderRadius: 4,
    [PHONE]: { flexWrap: 'wrap' },
  },
  dismissable: { [PHONE]: { paddingInlineEnd: 26 } },
  bar: { flex: 'none', alignSelf: 'stretch', width: 4, minHeight: 4, borderRadius: 4 },
  edge: { position: 'absolute', insetBlock: 0, insetInlineStart: 0, width: 3, borderRadius: 4 },
  message: { flex: '1 1 12rem', minWidth: 0, overflowWrap: 'anywhere' },
  strong: { fontWeight: tokens.fontWeight600 },
  buttons: {
    display: 'flex',
    gap: 12,
    [tokens['md-maxwidth']]: { flexDirection: 'column', '& button': { width: '100%' } },
  },
  inlineButtons: {
    display: 'flex',
    gap: 18,
    [PHONE]: { flexDirection: 'column', width: '100%', '& button': { width: '100%' } },
  },
  button: { whiteSpace: 'nowrap' },
  email: {
    minHeight: 0,
    padding: '4px 8px',
    borderRadius: 1000,
    color: tokens.linkDefault,
    fontSize: tokens.fontSize16,
    fontWeight: tokens.fontWeight600,
    textTransform: 'none',
    '&:focus-visible': { outline: `2px solid ${tokens.navyColor}` },
    '&.Mui-disabled': { opacity: 0.5, cursor: 'not-allowed', pointerEvents: 'auto' },
  },
  dismiss: {
    width: rem(18),
    height: rem(18),
    minHeight: 0,
    padding: 0,
    color: 'inherit',
    [PHONE]: { position: 'absolute', top: 8, insetInlineEnd: 8 },
  },
});

const FEEDBACK = {
  [ALERT_VARIANT.WARNING]: { icon: 'BannerWarningIcon', color: '#EA7600' },
  [ALERT_VARIANT.ALERT]: { icon: 'AlertIcon', color: tokens.accentRedDark },
} as const;

/** Tells within a page what has happened or what is wrong, with what can be done about it. */
export function InlineActionAlert(props: InlineActionAlertProps) {
  const { message, feedbackVariant, accentColor = tokens.linkDefault, onClose } = props;
  const { classes, cx } = useStyles(undefined, { props: { classes: props.classes } });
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
