import { useId } from 'react';
import { makeStyles } from 'tss-react/mui';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { commonStyleHelpers } from '../../foundation/styles/commonStyleHelpers.ts';
import { rem, tokens } from '../../foundation/styles/tokens.ts';
import type { OnboardingActionId } from './onboarding.table.ts';

interface ActionCardProps {
  actionId: OnboardingActionId;
  title: string;
  description: string;
  iconName: string;
  badgeLabel?: string;
  onClick?: (actionId: OnboardingActionId) => void;
}

const useStyles = makeStyles<void, 'icon' | 'description'>({ name: 'OnboardingActionCard' })(
  (theme, _, classes) => ({
    card: {
      position: 'relative',
      display: 'flex',
      alignItems: 'center',
      gap: 16,
      padding: 16,
      border: `1px solid ${tokens.cardBorderColor}`,
      borderRadius: 16,
      background: tokens.cardBgColor,
      color: tokens.color_text_primary,
      transition: 'background-color 150ms',
      '@media screen and (min-width: 390px)': { minWidth: 320 },
      '&:hover': {
        alignItems: 'flex-start',
        background: tokens.amethyst,
        color: theme.vars.palette.background.paper,
        [`& .${classes.icon}`]: { background: tokens.amethystLightColor },
        [`& .${classes.description}`]: { color: 'inherit' },
      },
    },
    icon: {
      display: 'grid',
      placeItems: 'center',
      flex: 'none',
      padding: 8,
      borderRadius: '50%',
      background: tokens.amethystLightColor,
      color: tokens.amethyst,
      '& svg': { width: rem(32), height: rem(32) },
      [tokens['mlg-min']]: { '& svg': { width: rem(40), height: rem(40) } },
    },
    texts: { minWidth: 0, overflowWrap: 'anywhere' },
    heading: { display: 'flex', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, marginBottom: 4 },
    title: {
      margin: 0,
      fontFamily: tokens.fontFamilyPlusSans,
      fontSize: tokens.fontSize16,
      fontWeight: tokens.fontWeight600,
      lineHeight: 1.5,
    },
    button: {
      ...commonStyleHelpers().buttonReset,
      width: 'auto',
      '&::after': { content: '""', position: 'absolute', inset: 0, borderRadius: 16 },
      '&:focus-visible': { outline: 'none' },
      '&:focus-visible::after': {
        outline: `2px solid ${tokens.secondaryButtonFocusColor}`,
        outlineOffset: 2,
      },
    },
    badge: {
      padding: '0 8px',
      borderRadius: 1000,
      background: tokens.badgeBgColor,
      color: tokens.whiteFont,
      fontSize: tokens.fontSize12,
      fontWeight: tokens.fontWeight600,
      lineHeight: 1.7,
    },
    description: { margin: 0, color: tokens.mutedTextColor, fontSize: tokens.fontSize14, lineHeight: 1.5 },
  }),
);

/** One way of making assignments, pressed anywhere: its title is the button, which covers the card. */
export function ActionCard({
  actionId,
  title,
  description,
  iconName,
  badgeLabel = '',
  onClick,
}: ActionCardProps) {
  const { classes } = useStyles();
  const descriptionId = useId();
  return (
    <div className={classes.card}>
      <span className={classes.icon}>
        <LibraryIcon name={iconName} />
      </span>
      <div className={classes.texts}>
        <div className={classes.heading}>
          <h3 className={classes.title}>
            <button
              type="button"
              className={classes.button}
              aria-describedby={descriptionId}
              onClick={() => onClick?.(actionId)}
            >
              {title}
            </button>
          </h3>
          {badgeLabel && <span className={classes.badge}>{badgeLabel}</span>}
        </div>
        <p id={descriptionId} className={classes.description}>
          {description}
        </p>
      </div>
    </div>
  );
}
