import type { MouseEvent } from 'react';
import { makeStyles } from 'tss-react/mui';

import { PillButton } from '../../foundation/blocks/PillButton.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { commonStyleHelpers } from '../../foundation/styles/commonStyleHelpers.ts';
import { rem, tokens } from '../../foundation/styles/tokens.ts';
import { ActionCard } from './ActionCard.tsx';
import type { OnboardingActionId, OnboardingContent, OnboardingVariant } from './onboarding.table.ts';

interface OnboardingSplashPageProps {
  className?: string;
  config?: { variant?: OnboardingVariant };
  content: OnboardingContent;
  onActionClick?: (actionId: OnboardingActionId) => void;
  onLearnMoreClick?: (event: MouseEvent) => void;
}

const title = {
  margin: 0,
  fontFamily: tokens.fontFamilyPlusSans,
  fontSize: tokens.fontSize24,
  fontWeight: tokens.fontWeight500,
  lineHeight: 1.3,
};

const useStyles = makeStyles({ name: 'OnboardingSplashPage' })({
  page: {
    color: tokens.color_text_primary,
    overflowWrap: 'anywhere',
    '&, & *': { boxSizing: 'border-box' },
  },
  layout: {
    display: 'flex',
    flexDirection: 'column',
    gap: 16,
    [tokens['md-sm-min']]: { gap: 32 },
    [tokens['mlg-min']]: { flexDirection: 'row', gap: 16, minHeight: 456 },
  },
  promotionFirst: { [tokens['mlg-min']]: { flexDirection: 'row-reverse' } },
  panel: {
    display: 'flex',
    flexDirection: 'column',
    justifyContent: 'center',
    gap: 24,
    minWidth: 0,
    padding: 24,
    borderRadius: 24,
  },
  wide: { flex: '2 1 0', background: tokens.cardBgColor },
  narrow: { flex: '1 1 0', background: tokens.amethystLightColor },
  getStartedTitle: { ...title, color: tokens.amethyst },
  cards: { display: 'flex', flexDirection: 'column', gap: 8 },
  promotionTitle: title,
  features: { display: 'grid', gap: 16, margin: 0, padding: 0, listStyle: 'none' },
  feature: {
    display: 'flex',
    gap: 12,
    fontSize: tokens.fontSize16,
    lineHeight: 1.5,
    '& svg': { width: rem(24), height: rem(24), color: tokens.amethyst },
  },
  learnMore: { ...commonStyleHelpers().focusVisible, alignSelf: 'flex-start' },
});

/** The first page of a course without assignments: the ways of making some, and what they are good for. */
export function OnboardingSplashPage({
  className = '',
  config,
  content: { getStarted, promotion },
  onActionClick,
  onLearnMoreClick,
}: OnboardingSplashPageProps) {
  const { classes, cx } = useStyles();
  return (
    <div className={cx(classes.page, className)}>
      <div className={cx(classes.layout, config?.variant === 'v2' && classes.promotionFirst)}>
        <section className={cx(classes.panel, classes.wide)}>
          <h2 className={classes.getStartedTitle}>{getStarted.title}</h2>
          <div className={classes.cards}>
            {getStarted.actionCards.map(({ id, ...card }) => (
              <ActionCard key={id} actionId={id} {...card} onClick={onActionClick} />
            ))}
          </div>
        </section>
        <section className={cx(classes.panel, classes.narrow)}>
          <h2 className={classes.promotionTitle}>{promotion.title}</h2>
          <ul className={classes.features}>
            {promotion.features.map((feature) => (
              <li key={feature} className={classes.feature}>
                <LibraryIcon name="OnboardingFeatureCheckIcon" />
                {feature}
              </li>
            ))}
          </ul>
          <PillButton look="outlined" className={classes.learnMore} onClick={onLearnMoreClick}>
            {promotion.learnMoreLabel}
          </PillButton>
        </section>
      </div>
    </div>
  );
}
