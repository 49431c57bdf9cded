import type { ComponentStates } from '@velmora/framework/components';

import { MediaTexts } from '../../core/MediaTexts.tsx';
import { streamingShapes } from './answerShapes.ts';
import { ConceptCheckOverlay } from './ConceptCheckOverlay.tsx';

const check = {
  videowidth: '640',
  videoheight: '360',
  answers: [180, 320, 460].map((x) => ({ overlay: { circle: { xoffset: `${x}`, y: '180', radius: '20' } } })),
};

export const componentStates: ComponentStates = {
  component: 'ConceptCheckOverlay',
  states: {
    'on a picture': () => (
      <MediaTexts>
        <div style={{ position: 'relative', maxWidth: 640, height: 280, background: '#0d2f52' }}>
          <ConceptCheckOverlay conceptCheck={check} shapes={streamingShapes} onAnswer={() => undefined} />
        </div>
      </MediaTexts>
    ),
  },
};
