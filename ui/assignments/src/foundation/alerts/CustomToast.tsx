import IconButton from '@mui/material/IconButton';
import Slide from '@mui/material/Slide';
import Snackbar, { type SnackbarOrigin, type SnackbarProps } from '@mui/material/Snackbar';
import type { MouseEvent } from 'react';
import { makeStyles } from 'tss-react/mui';

import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { commonStyleHelpers } from '../styles/commonStyleHelpers.ts';
import { rem, tokens } from '../styles/tokens.ts';
import { useLibraryText } from '../texts/LibraryTexts.tsx';

interface CustomToastProps extends Omit<SnackbarProps, 'title' | 'message' | 'onClose' | 'classes'> {
  /** The host closes the notice; until then it stays. */
  onClose?: () => void;
  title?: string;
  message?: string;
  actionText?: string;
  onActionClick?: (event: MouseEvent) => void;
  variant?: string;
  /** `accentColor1` for the icon and the action, `accentColor2` for the stripe at the edge. */
  customColors?: { accentColor1?: string; accentColor2?: string };
  position?: string;
  showCloseButton?: boolean;
}

const ICONS: Readonly<Record<string, string>> = { info: 'FeedbackInfoIcon', error: 'FeedbackFailureIcon' };
const CORNERS: Readonly<Record<string, SnackbarOrigin>> = {
  'top-right': { vertical: 'top', horizontal: 'right' },
  'top-left': { vertical: 'top', horizontal: 'left' },
  'bottom-right': { vertical: 'bottom', horizontal: 'right' },
  'bottom-left': { vertical: 'bottom', horizontal: 'left' },
};

const useStyles = makeStyles({ name: 'CustomToast' })({
  box: {
    position: 'relative',
    display: 'flex',
    flexDirection: 'column',
    justifyContent: 'center',
    alignItems: 'flex-start',
    gap: 4,
    boxSizing: 'border-box',
    width: `min(${rem(396)}, calc(100vw - 32px))`,
    minHeight: rem(118),
    padding: '12px 44px 12px 20px',
    borderRadius: 8,
    border: `1px solid ${tokens.cardBorderColor}`,
    borderInlineStart: '4px solid transparent',
    background: tokens.quaternary,
    boxShadow: `0 8px 24px ${tokens.color_elevation_alpha_12}`,
    color: tokens.navyColor,
    fontSize: tokens.fontSize16,
    lineHeight: 1.4,
  },
  closeButton: { position: 'absolute', top: 6, right: 12, padding: 4, color: 'inherit' },
  head: { display: 'flex', alignItems: 'center', gap: 12 },
  title: { fontWeight: tokens.fontWeight600 },
  message: commonStyleHelpers().truncateNumberOfLines(2),
  action: {
    padding: 0,
    border: 0,
    background: 'none',
    color: 'inherit',
    font: 'inherit',
    cursor: 'pointer',
    '&:hover': { textDecoration: 'underline' },
  },
});

/** A notice in a corner of the window that leaves by itself. */
export function CustomToast({
  open = false,
  onClose = () => {},
  title,
  message,
  actionText,
  onActionClick,
  variant = 'success',
  customColors: { accentColor1, accentColor2 } = {},
  position = 'top-right',
  autoHideDuration = 5000,
  showCloseButton = true,
  ...props
}: CustomToastProps) {
  const { classes } = useStyles();
  const text = useLibraryText();
  return (
    <Snackbar
      {...props}
      open={open}
      onClose={onClose}
      autoHideDuration={autoHideDuration}
      anchorOrigin={CORNERS[position] ?? CORNERS['top-right']}
      transitionDuration={{ enter: 500, exit: 450 }}
      slots={{ transition: Slide }}
      slotProps={{ transition: { direction: 'left' } as object }}
    >
      <output className={classes.box} style={{ borderInlineStartColor: accentColor2 }}>
        {showCloseButton && (
          <IconButton
            size="small"
            className={classes.closeButton}
            aria-label={text('close')}
            onClick={onClose}
          >
            <LibraryIcon name="CloseIcon" size={16} />
          </IconButton>
        )}
        <div className={classes.head}>
          <LibraryIcon name={ICONS[variant] ?? 'ToastIconTick'} size={20} style={{ color: accentColor1 }} />
          {title && <span className={classes.title}>{title}</span>}
        </div>
        {message && <div className={classes.message}>{message}</div>}
        {actionText && (
          <button
            type="button"
            className={classes.action}
            style={{ color: accentColor1 }}
            onClick={onActionClick}
          >
            {actionText}
          </button>
        )}
      </output>
    </Snackbar>
  );
}
