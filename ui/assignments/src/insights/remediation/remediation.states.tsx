import type { ComponentStates } from '@velmora/framework/components';

import { DashboardCard } from '../../foundation/cards/DashboardCard.tsx';
import { PageTexts } from '../../foundation/texts/PageTexts.tsx';
import { CardCarousel } from './CardCarousel.tsx';

const CARDS = ['Waves', 'Sound', 'Music', 'Light', 'Water', 'Earth'];

export const componentStates: ComponentStates = {
  component: 'CardCarousel',
  states: {
    'arrows in the head of its card': () => (
      <PageTexts>
        <DashboardCard title="Films for this topic">
          <CardCarousel enableSlider dots>
            {CARDS.map((name) => (
              <div key={name} style={{ width: 280, height: 160, borderRadius: 12, outline: '1px solid' }}>
                {name}
              </div>
            ))}
          </CardCarousel>
        </DashboardCard>
      </PageTexts>
    ),
  },
};
