import type { MouseEvent, PointerEvent } from 'react';
import { makeStyles } from 'tss-react/mui';

import { ProgressBarWidget, type ProgressSegment } from '../../foundation/blocks/ProgressBarWidget.tsx';
import { HtmlTooltip } from '../../foundation/blocks/tooltips.tsx';
import { DARK_THEME } from '../../foundation/constants.ts';
import { commonStyleHelpers } from '../../foundation/styles/commonStyleHelpers.ts';
import { rem, tokens } from '../../foundation/styles/tokens.ts';
import { BadgeTemplate, StatusTemplate } from '../../foundation/table/statusCells.tsx';
import { withLibraryTexts } from '../../foundation/texts/LibraryTexts.tsx';

interface AssignmentProgressCardProps {
  title?: string;
  theme?: 'dark' | 'light';
  /** What of the book the assignment covers. */
  sections?: { label: string; sections: readonly string[] };
  footer?: { badge?: string; rightText?: string };
  status?: { label: string; id: string; showIcon?: boolean };
  segments?: readonly ProgressSegment[];
  tooltipSegments?: readonly ProgressSegment[];
  onCardClick?: (event: MouseEvent) => void;
  onStatusHover?: (event: PointerEvent) => void;
  onProgressBarHover?: (event: PointerEvent) => void;
  progressBarButtonTooltip?: string;
}

const { buttonReset, truncateNumberOfLines } = commonStyleHelpers();

const useStyles = makeStyles({ name: 'AssignmentProgressCard' })({
  card: {
    position: 'relative',
    display: 'flex',
    flexDirection: 'column',
    gap: 16,
    boxSizing: 'border-box',
    minWidth: 'min(100%, 366px)',
    padding: 16,
    borderRadius: 16,
    background: 'var(--card-bg)',
    color: 'var(--card-text)',
    '&.theme-dark': {
      '--card-bg': tokens.darkThemeBgColor,
      '--card-text': tokens.darkThemeTextColorPrimary,
      '--card-bg-2': tokens.darkThemeBgColor2,
      '--muted-text': tokens.darkThemeTextColorTertiary,
      '--progress-bar-bg': tokens.darkProgressBgColor,
    },
    '&.theme-light': {
      '--card-bg': tokens.cardBgColor,
      '--card-text': tokens.color_text_primary,
      '--card-bg-2': tokens.lightThemeBgColor2,
      '--muted-text': tokens.zambezi,
      '--progress-bar-bg': tokens.quaternary,
    },
  },
  header: { display: 'flex', justifyContent: 'space-between', gap: 8, minHeight: rem(44) },
  title: {
    ...truncateNumberOfLines(2),
    margin: 0,
    fontSize: tokens.fontSize14,
    fontWeight: tokens.fontWeight600,
    lineHeight: tokens.lineHeight22,
  },
  titleButton: {
    ...buttonReset,
    // Its lines are its own: those of the heading around it don't cut it.
    ...truncateNumberOfLines(2),
    // A click anywhere on the card is one on its title.
    '&::after': { content: '""', position: 'absolute', inset: 0, borderRadius: 16 },
    '&:focus-visible': { outline: 'none' },
    '&:focus-visible::after': { outline: `2px solid ${tokens.secondaryButtonFocusColor}`, outlineOffset: 2 },
  },
  status: { flex: 'none' },
  // Over the title's area, which takes all other clicks.
  hoverable: { position: 'relative' },
  sections: { display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: 4, fontSize: tokens.fontSize12 },
  chip: { padding: '2px 8px', borderRadius: 4, background: 'var(--card-bg-2)' },
  bar: { ...buttonReset, position: 'relative', display: 'block', minHeight: 10, borderRadius: 8 },
  footer: {
    display: 'flex',
    justifyContent: 'space-between',
    gap: 8,
    marginTop: 'auto',
    fontSize: tokens.fontSize12,
  },
  rightText: { marginInlineStart: 'auto', color: 'var(--muted-text)', textAlign: 'end' },
});

/** One assignment, and how far a student or a class is with it. */
export const AssignmentProgressCardContainer = withLibraryTexts(AssignmentProgressCard);

function AssignmentProgressCard({
  title = '',
  theme = DARK_THEME,
  sections,
  footer,
  status,
  segments = [],
  tooltipSegments = [],
  onCardClick,
  onStatusHover,
  onProgressBarHover,
  progressBarButtonTooltip = 'Performance Progress Bar',
}: AssignmentProgressCardProps) {
  const { classes, cx } = useStyles();
  return (
    <article className={cx(classes.card, theme === DARK_THEME ? 'theme-dark' : 'theme-light')}>
      <div className={classes.header}>
        <h3 className={classes.title}>
          {onCardClick ? (
            <button type="button" className={classes.titleButton} onClick={onCardClick}>
              {title}
            </button>
          ) : (
            title
          )}
        </h3>
        {status && (
          <div
            className={cx(classes.status, onStatusHover && classes.hoverable)}
            onPointerEnter={onStatusHover}
          >
            <BadgeTemplate label={status.label} status={status.id} showIcon={status.showIcon} />
          </div>
        )}
      </div>
      {sections && (
        <div className={classes.sections}>
          {sections.label}
          {sections.sections.map((section) => (
            <span key={section} className={classes.chip}>
              {section}
            </span>
          ))}
        </div>
      )}
      {segments.length > 0 && (
        <HtmlTooltip
          arrow
          title={
            tooltipSegments.length > 0 && <StatusTemplate segments={tooltipSegments} isPercentage={false} />
          }
        >
          <button
            type="button"
            className={classes.bar}
            aria-label={progressBarButtonTooltip}
            onPointerEnter={onProgressBarHover}
            onClick={onCardClick}
          >
            <ProgressBarWidget segments={segments} backgroundColor="var(--progress-bar-bg)" />
          </button>
        </HtmlTooltip>
      )}
      {footer && (
        <div className={classes.footer}>
          {footer.badge && <span className={classes.chip}>{footer.badge}</span>}
          {footer.rightText && <span className={classes.rightText}>{footer.rightText}</span>}
        </div>
      )}
    </article>
  );
}
