export {
  getOnboardingSplashContent,
  ONBOARDING_ACTION_IDS,
  ONBOARDING_SPLASH_DEMO_CONFIG,
  ONBOARDING_SPLASH_VARIANT,
  type OnboardingActionCard,
  type OnboardingActionId,
  type OnboardingContent,
} from './onboarding.table.ts';
export { OnboardingSplashPage } from './OnboardingSplashPage.tsx';
