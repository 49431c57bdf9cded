import type { ComponentStates } from '@velmora/framework/components';

import { JobMatchSection } from './jobs/JobMatchSection.tsx';
import { LanguagesCarousel } from './languages/LanguagesCarousel.tsx';
import { LanguagesCatalog } from './languages/LanguagesCatalog.tsx';

export const componentStates: ComponentStates = {
  component: 'Promotions',
  states: {
    languages: () => <LanguagesCarousel onSeeAllClick={() => {}} />,
    'languages without a catalogue': () => <LanguagesCarousel newUi />,
    'all languages': () => <LanguagesCatalog />,
    jobs: () => <JobMatchSection />,
  },
};
