import type { ComponentStates } from '@velmora/framework/components';

import { getOnboardingSplashContent } from './onboarding.table.ts';
import { OnboardingSplashPage } from './OnboardingSplashPage.tsx';

export const componentStates: ComponentStates = {
  component: 'OnboardingSplashPage',
  states: {
    'two ways': () => <OnboardingSplashPage content={getOnboardingSplashContent('v1')} />,
    'three ways, after what they are good for': () => (
      <OnboardingSplashPage config={{ variant: 'v2' }} content={getOnboardingSplashContent('v2')} />
    ),
  },
};
