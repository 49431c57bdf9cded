import type { ComponentStates } from '@velmora/framework/components';

import type { PopupItem } from '../frame/learningContext.ts';
import { Explanation, type ExplanationKind } from './Explanation.tsx';

const ignore = () => undefined;

const draw = (kind: ExplanationKind, item: Omit<PopupItem, 'id'>) => () => (
  <div style={{ width: 416 }}>
    <Explanation kind={kind} item={{ id: '', ...item }} onLink={ignore} onTool={ignore} onClose={ignore} />
  </div>
);

const DRAWING = encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="360" height="90"><path d="M0 45Q90-45 180 45T360 45" fill="none" stroke="teal" stroke-width="4"/></svg>',
);

export const componentStates: ComponentStates[] = [
  {
    component: 'Explanation',
    states: {
      'of a term': draw('glossary', {
        term: 'wavelength',
        meaning: 'The distance from one crest to the next. See <a href="#amplitude">amplitude</a>.',
        image: `<img alt="A wave" src="data:image/svg+xml,${DRAWING}">`,
      }),
      'a long note': draw('footnotes', {
        term: '',
        meaning: '<p>The test took place in 1845 on the new railway between Utrecht and Maarssen.</p>'.repeat(
          8,
        ),
      }),
      'a source': draw('biblioref', {
        term: '',
        meaning: '<p>Christian Doppler, <cite>On the Coloured Light of Double Stars</cite>, Prague 1842.</p>',
      }),
    },
  },
];
