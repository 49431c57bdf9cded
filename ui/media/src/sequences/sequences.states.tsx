import type { ComponentStates } from '@velmora/framework/components';

import { CAPTION, LONG_DESCRIPTION, makePicture } from '../images/samplePictures.ts';
import type { ImageSequenceData } from './sequenceData.ts';
import { UCAPreviewComponent, type UCAPreviewProps } from './UCAPreview.tsx';

export const sampleSequence = (count: number): ImageSequenceData => ({
  id: 'tide',
  title: 'How the tide comes in',
  thumbnail: { src: makePicture(200), alt: 'The tide' },
  gallery: Array.from({ length: count }, (_, index) => ({
    src: makePicture(index * 25, 800, 450),
    alt: `The beach at ${index} o’clock`,
    title: `${index} o’clock`,
    caption: index % 2 ? 'The water rises.' : CAPTION,
    longDescription: index % 3 === 0 ? LONG_DESCRIPTION : undefined,
    thumbnail: { src: makePicture(index * 25, 800, 450), title: `${index} o’clock` },
  })),
});

const show = (properties: Partial<UCAPreviewProps>) =>
  function Sequence() {
    return <UCAPreviewComponent data={sampleSequence(12)} {...properties} />;
  };

export const componentStates: ComponentStates = {
  component: 'UCAPreviewComponent',
  states: {
    'default look': show({}),
    'Drisk look': show({ skin: 'drisk' }),
    'Drisk look in sepia': show({ skin: 'drisk', theme: 'sepia', data: sampleSequence(4) }),
    'behind a card': show({ embeddedMode: false }),
    'as large as the window': show({ isOpen: true }),
    'as large as the window, Drisk look': show({ isOpen: true, skin: 'drisk', theme: 'dark' }),
  },
};
