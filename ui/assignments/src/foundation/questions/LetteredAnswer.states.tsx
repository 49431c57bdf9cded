import type { ComponentStates } from '@velmora/framework/components';

import { PageTexts } from '../texts/PageTexts.tsx';
import { LetteredAnswer } from './LetteredAnswer.tsx';

export const componentStates: ComponentStates = {
  component: 'LetteredAnswer',
  states: {
    'right, wrong and plain': () => (
      <PageTexts>
        <ul style={{ display: 'grid', gap: 8, margin: 0, padding: 0 }}>
          <LetteredAnswer
            component="li"
            position={0}
            label="\(v = \lambda f\)"
            look="correct"
            caption="Correct answer"
          />
          <LetteredAnswer component="li" position={1} label="\(v = \lambda / f\)" look="wrong" />
          <LetteredAnswer component="li" position={2} label="None of these" />
        </ul>
      </PageTexts>
    ),
  },
};
