import IconButton from '@mui/material/IconButton';
import { type MouseEvent, type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { makeStyles } from 'tss-react/mui';

import { CardShell } from '../blocks/CardShell.tsx';
import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { rem, tokens } from '../styles/tokens.ts';
import { useLibraryText } from '../texts/LibraryTexts.tsx';
import { type HeaderAction, HeaderActions } from './HeaderActions.tsx';
import { InfoDialog } from './InfoDialog.tsx';
import { SubscriptionStatusChip } from './SubscriptionStatusChip.tsx';
import { useCarouselOffset } from './useCarouselOffset.ts';

interface FooterDialogDetails {
  title?: string;
  content?: string;
  confirmText?: string;
  cancelText?: string | null;
  showCloseButton?: boolean | null;
  onConfirm?: () => void;
}

interface DashboardCardConfig {
  showHeader?: boolean;
  showBackNav?: boolean;
  enableTitleClick?: boolean;
  showCursorPointer?: boolean;
  showSubscriptionStatus?: boolean;
}

interface DashboardCardProps {
  title: string;
  subTitle?: string;
  footer?: string;
  children: ReactNode;
  actions?: { left?: readonly HeaderAction[]; right?: readonly HeaderAction[] };
  subscriptionText?: string;
  config?: DashboardCardConfig;
  onBackNavClick?: (event: MouseEvent) => void;
  handleTitleClick?: (event: MouseEvent) => void;
  /** Called once, after the first drawing. */
  onInit?: () => void;
  /** What the information button after the footer tells. */
  footerDialogDetails?: FooterDialogDetails;
  classes?: Partial<Record<Slot, string>>;
}

type Slot = keyof ReturnType<typeof useStyles>['classes'];

const chip = {
  display: 'inline-flex',
  alignItems: 'center',
  minHeight: rem(32),
  marginInlineStart: 8,
  padding: '0 8px',
  borderRadius: 4,
  fontSize: tokens.fontSize14,
  fontWeight: tokens.fontWeight500,
};

const useStyles = makeStyles({ name: 'DashboardCard' })({
  root: { display: 'flex', flexDirection: 'column', gap: 16, borderRadius: 24 },
  header: {
    display: 'flex',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    gap: 8,
    minHeight: rem(40),
  },
  headerLeft: {
    display: 'flex',
    alignItems: 'center',
    gap: 8,
    maxWidth: '90%',
    [tokens['md-sm-maxwidth']]: { flexDirection: 'column', alignItems: 'flex-start' },
  },
  backButton: { maxWidth: 40, maxHeight: 40, color: tokens.navyColor },
  title: {
    margin: 0,
    overflowWrap: 'anywhere',
    fontFamily: tokens.fontFamilyPlusSans,
    fontSize: tokens.fontSize24,
    fontWeight: tokens.fontWeight500,
    lineHeight: 1.3,
  },
  titleButton: {
    padding: 0,
    border: 0,
    background: 'none',
    color: 'inherit',
    font: 'inherit',
    textAlign: 'start',
    cursor: 'inherit',
  },
  pointer: { cursor: 'pointer' },
  subscribed: { ...chip, background: '#e5f0fb', color: '#033f78' },
  unsubscribed: { ...chip, background: '#ffebd6', color: '#793c00' },
  actionsLeftContainer: {
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'flex-start',
    gap: 4,
    [tokens['md-sm-maxwidth']]: { flexGrow: 1, justifyContent: 'flex-end' },
  },
  actionsRight: {
    display: 'flex',
    alignItems: 'center',
    gap: 4,
    [tokens['md-sm-maxwidth']]: { flexDirection: 'column' },
  },
  subTitle: {
    margin: '-8px 0 0',
    fontSize: tokens.fontSize16,
    fontWeight: tokens.fontWeight500,
    lineHeight: 1.5,
  },
  content: { minWidth: 0 },
  footer: { display: 'flex', alignItems: 'center', gap: 4, fontSize: tokens.fontSize12, lineHeight: 1.5 },
  footerButton: { padding: 4, color: 'inherit' },
});

/** The titled card in which the pages of assignments and insights stand. */
export function DashboardCard(props: DashboardCardProps) {
  const { title, subTitle, footer, actions, footerDialogDetails: details, onInit } = props;
  const { showHeader = true, showBackNav = false, showSubscriptionStatus = false } = props.config ?? {};
  const { classes, cx } = useStyles(undefined, { props: { classes: props.classes } });
  const text = useLibraryText();
  const { card, content } = useCarouselOffset();
  const [isDialogOpen, setIsDialogOpen] = useState(false);
  const init = useEffectEvent(() => onInit?.());
  useEffect(() => init(), []);

  return (
    <CardShell ref={card} className={classes.root}>
      {showHeader && (
        <div className={classes.header}>
          <div className={classes.headerLeft}>
            {showBackNav && (
              <IconButton
                className={classes.backButton}
                aria-label={text('back')}
                onClick={props.onBackNavClick}
              >
                <LibraryIcon name="BackIcon" />
              </IconButton>
            )}
            {title && (
              <h2 className={cx(classes.title, props.config?.showCursorPointer && classes.pointer)}>
                {props.config?.enableTitleClick ? (
                  <button type="button" className={classes.titleButton} onClick={props.handleTitleClick}>
                    {title}
                  </button>
                ) : (
                  title
                )}
              </h2>
            )}
            {showSubscriptionStatus && (
              <SubscriptionStatusChip text={props.subscriptionText} classes={classes} />
            )}
            {actions?.left && (
              <div className={classes.actionsLeftContainer}>
                <HeaderActions actions={actions.left} />
              </div>
            )}
          </div>
          {actions?.right && (
            <div className={classes.actionsRight}>
              <HeaderActions actions={actions.right} />
            </div>
          )}
        </div>
      )}
      {subTitle && <p className={classes.subTitle}>{subTitle}</p>}
      <div ref={content} className={classes.content}>
        {props.children}
      </div>
      {footer && (
        <div className={classes.footer}>
          {footer}
          {(details?.title || details?.content) && (
            <IconButton
              className={classes.footerButton}
              aria-label={text('moreInformation')}
              onClick={(event) => {
                event.stopPropagation();
                setIsDialogOpen(true);
              }}
            >
              <LibraryIcon name="FooterInfoIcon" size={16} />
            </IconButton>
          )}
          <InfoDialog
            open={isDialogOpen}
            onClose={() => setIsDialogOpen(false)}
            title={details?.title ?? ''}
            content={details?.content ?? ''}
            confirmText={details?.confirmText || 'Confirm'}
            showCloseButton={details?.showCloseButton ?? true}
            onConfirm={details?.onConfirm}
          />
        </div>
      )}
    </CardShell>
  );
}
