import { CONSTANTS } from '@velmora/framework/constants';

import { CARD_COLUMN, HERO_CARD_VARIANT, HERO_POSITION, ON_TOC_FLOW_TAB } from './hero.table.ts';

/** The pieces of the hero, all of them off unless a banner says otherwise. */
const NO_COMPONENTS = {
  showHeroHeader: false,
  showHeroContentCard: false,
  showPromotionalCTA: false,
  showSubscriptionStatusCard: false,
  showPromotionalLinks: false,
  showAssets: false,
  showToc: false,
  showPromotionalCard: false,
  showPopularVantrels: false,
  showMarketingCard: false,
  showExamPrepCard: false,
  showPromoCard: false,
  showPopularChannelSlider: false,
  showAiChatInput: false,
  showRelatedChannelCard: false,
  showHighlightPromoCard: false,
  showPracticeAssets: false as boolean | string,
  showFooter: false,
  showSchoolInfoCard: false,
};

const PLAIN_CARD = {
  showInfo: false,
  showLinks: false,
  showGoToPage: false,
  showDelete: false,
  showCallForAction: false,
  position: '',
  showMyFennicbookLink: false,
  variant: '',
  showTitleInfoCTA: false,
  showDownload: false,
};

const PLAIN_HEADER = {
  showTitle: false,
  showCTA: false,
  showDescription: false,
  showSubscriptionStatus: false,
  isPrimaryCTA: false,
};

/** What decides on the pieces of the hero. */
export interface HeroFacts {
  /** The channel's AI tutor is promoted; in the large form, it leads. */
  isHighlighted: boolean;
  isPrimaryPromo: boolean;
  hasPopularSlider: boolean;
  hasExamPrep: boolean;
  isHEIUser: boolean;
  hasTestPrep: boolean;
  isSubscriber: boolean;
  isBundleUser: boolean;
  isDownloaded: boolean;
  isMostRelated: boolean;
  isOnCoursePlatform: boolean;
  hasSchoolInfo: boolean;
  hasGoToPage: boolean;
  showPopularVantrels: boolean;
  isScreenResBelow1024: boolean;
}

export interface HeroConfig {
  variant: string;
  showHeroHeading: boolean;
  showHeroSubHeading: boolean;
  componentsToRender: Partial<typeof NO_COMPONENTS>;
  heroContentCard: Partial<typeof PLAIN_CARD>;
  heroHeader: Partial<typeof PLAIN_HEADER>;
  heroAIchatCard?: { position: string };
  promoCard: { position: string };
  highlightPromoCard: { position: string };
  /** An instructor came from the course platform of another maker. */
  isNonOrvixInstructorDeeplinkLaunch?: boolean;
}

const DEFAULTS: HeroConfig = {
  variant: HERO_CARD_VARIANT,
  showHeroHeading: false,
  showHeroSubHeading: false,
  componentsToRender: NO_COMPONENTS,
  heroContentCard: PLAIN_CARD,
  heroHeader: PLAIN_HEADER,
  promoCard: { position: CARD_COLUMN.COL2 },
  highlightPromoCard: { position: HERO_POSITION.COL2 },
};

const { BANNER_TYPE } = CONSTANTS;

/** Which pieces the hero has for a banner. The records that a banner names replace those of the defaults whole. */
export function buildHeroConfig(bannerType: string | null | undefined, facts: HeroFacts): HeroConfig {
  const build = (BANNERS as Partial<Record<string, (given: HeroFacts) => Partial<HeroConfig>>>)[
    bannerType ?? ''
  ];
  return { ...DEFAULTS, ...build?.(facts) };
}

const BANNERS = {
  [BANNER_TYPE.BOOK]: (facts: HeroFacts): Partial<HeroConfig> => ({
    showHeroHeading: true,
    componentsToRender: {
      showHeroContentCard: true,
      showSubscriptionStatusCard: true,
      showPromoCard: facts.isHEIUser || facts.hasTestPrep,
      showPopularChannelSlider: facts.hasPopularSlider && !facts.isScreenResBelow1024,
      showPromotionalCard: !facts.isSubscriber,
      showAiChatInput: false,
      showRelatedChannelCard: facts.isMostRelated && !facts.isOnCoursePlatform,
      showSchoolInfoCard: facts.hasSchoolInfo,
    },
    heroContentCard: { ...bookCard(facts), showLinks: true, position: HERO_POSITION.COL1 },
    heroAIchatCard: { position: CARD_COLUMN.COL1 },
  }),

  [BANNER_TYPE.BOOK_WITH_CHANNEL]: (facts: HeroFacts): Partial<HeroConfig> => ({
    showHeroHeading: true,
    componentsToRender: {
      showHeroContentCard: true,
      showSubscriptionStatusCard: true,
      showPromoCard: !facts.isHighlighted && (facts.isHEIUser || facts.hasTestPrep),
      showPopularChannelSlider: facts.hasPopularSlider && facts.isHEIUser,
      showPromotionalCard: !facts.isSubscriber,
      showAiChatInput: false,
      showSchoolInfoCard: facts.hasSchoolInfo,
      showPromotionalLinks: !facts.hasTestPrep && facts.isSubscriber,
      ...channelPieces(facts),
    },
    heroContentCard: { ...bookCard(facts), position: HERO_POSITION.COL2 },
    heroHeader: {
      showTitle: true,
      showCTA: true,
      showDescription: !facts.isBundleUser,
      showSubscriptionStatus: facts.isSubscriber,
      isPrimaryCTA: !facts.isHighlighted || !facts.isPrimaryPromo,
    },
    heroAIchatCard: { position: CARD_COLUMN.COL2 },
    highlightPromoCard: highlightPlace(facts),
  }),

  [BANNER_TYPE.CHANNEL]: (facts: HeroFacts): Partial<HeroConfig> => ({
    showHeroHeading: true,
    componentsToRender: {
      showHeroContentCard: true,
      showSubscriptionStatusCard: true,
      showPromoCard: facts.isHEIUser,
      showPopularChannelSlider: facts.isHEIUser,
      showPromotionalCard: !facts.isSubscriber,
      showPromotionalLinks: facts.isSubscriber,
      ...channelPieces(facts),
    },
    heroContentCard: {
      showDelete: true,
      showCallForAction: true,
      position: HERO_POSITION.COL2,
      variant: HERO_CARD_VARIANT,
      showTitleInfoCTA: false,
    },
    heroHeader: {
      showTitle: true,
      showCTA: true,
      showSubscriptionStatus: facts.isSubscriber,
      isPrimaryCTA: true,
    },
    highlightPromoCard: highlightPlace(facts),
  }),

  [BANNER_TYPE.MARKETING_TEMPLATE]: (facts: HeroFacts): Partial<HeroConfig> => ({
    componentsToRender: {
      showPromoCard: facts.isHEIUser,
      showPopularChannelSlider: facts.isHEIUser,
      showPopularVantrels: facts.showPopularVantrels,
      showMarketingCard: !facts.isHEIUser,
    },
    promoCard: { position: CARD_COLUMN.COL1 },
  }),
};

function bookCard({ hasGoToPage, isDownloaded }: HeroFacts): HeroConfig['heroContentCard'] {
  return {
    showInfo: true,
    showGoToPage: hasGoToPage,
    showCallForAction: isDownloaded,
    showMyFennicbookLink: false,
    variant: HERO_CARD_VARIANT,
    showTitleInfoCTA: false,
    showDownload: !isDownloaded,
  };
}

function channelPieces({ hasExamPrep, isHighlighted }: HeroFacts): HeroConfig['componentsToRender'] {
  return {
    showAssets: true,
    showToc: true,
    showExamPrepCard: hasExamPrep,
    showHighlightPromoCard: isHighlighted,
    showPracticeAssets: ON_TOC_FLOW_TAB,
    showFooter: false,
  };
}

function highlightPlace({ isPrimaryPromo }: HeroFacts): { position: string } {
  return { position: isPrimaryPromo ? HERO_POSITION.TOP : HERO_POSITION.COL2 };
}
