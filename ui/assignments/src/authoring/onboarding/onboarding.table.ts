import type { LibraryIconName } from '../../foundation/icons/icons.table.ts';

export const ONBOARDING_SPLASH_VARIANT = { V1: 'v1', V2: 'v2' } as const;
export type OnboardingVariant = (typeof ONBOARDING_SPLASH_VARIANT)[keyof typeof ONBOARDING_SPLASH_VARIANT];

export const ONBOARDING_ACTION_IDS = {
  MANUAL_SETUP: 'manual-setup',
  ASSISTED_SCHEDULING: 'assisted-scheduling',
  AUTO_CREATE_ASSIGNMENTS: 'auto-create-assignments',
  /** The page never reports this one: its button has a callback of its own. */
  LEARN_MORE: 'learn-more',
} as const;
export type OnboardingActionId = (typeof ONBOARDING_ACTION_IDS)[keyof typeof ONBOARDING_ACTION_IDS];

export const ONBOARDING_SPLASH_DEMO_CONFIG = { variant: 'v1' } as const;

/** A way of making assignments. */
export interface OnboardingActionCard {
  id: OnboardingActionId;
  title: string;
  description: string;
  iconName: LibraryIconName;
  badgeLabel?: string;
}

export interface OnboardingContent {
  getStarted: { title: string; actionCards: readonly OnboardingActionCard[] };
  promotion: { title: string; features: readonly string[]; learnMoreLabel: string };
}

const MANUAL_SETUP: OnboardingActionCard = {
  id: 'manual-setup',
  title: 'Manual setup',
  description: 'Create and customize individual reading assignments and set their due dates',
  iconName: 'OnboardingManualSetupIcon',
};

const ASSISTED_SCHEDULING: OnboardingActionCard = {
  id: 'assisted-scheduling',
  title: 'Assisted scheduling',
  description: 'Automatically set all due dates and easily add chapter content from your Fennicbook',
  iconName: 'OnboardingAssistedSchedulingIcon',
};

const AUTO_CREATE: OnboardingActionCard = {
  id: 'auto-create-assignments',
  title: 'Auto-create assignments',
  description: 'Upload your syllabus to generate all reading assignments in seconds',
  iconName: 'OnboardingAutoCreateIcon',
  badgeLabel: 'Beta',
};

const CONTENT: OnboardingContent = {
  getStarted: {
    title: 'Get started creating assignments now',
    actionCards: [MANUAL_SETUP, ASSISTED_SCHEDULING, AUTO_CREATE],
  },
  promotion: {
    title: 'Hold students accountable with assigned reading',
    features: [
      'Create multiple assignments within minutes, with optional grade sync to your LMS',
      'Use real-time insights to spot learning gaps, so you can act early with confidence',
      'Students receive more support with targeted feedback and Velmora AI built in',
    ],
    learnMoreLabel: 'Learn more',
  },
};

/** The page's ready-made texts. The first variant is from before there was assisted scheduling. */
export function getOnboardingSplashContent(variant?: string): OnboardingContent {
  if (variant !== 'v1') return CONTENT;
  const { title, actionCards } = CONTENT.getStarted;
  return {
    ...CONTENT,
    getStarted: { title, actionCards: actionCards.filter((card) => card !== ASSISTED_SCHEDULING) },
  };
}
