import type { ComponentStates } from '@velmora/framework/components';

import { withMediaTexts } from '../../core/MediaTexts.tsx';
import { sampleGallery, samplePicture } from '../samplePictures.ts';
import { ZoomableImageViewer, type ZoomableImageViewerProps } from './ZoomableImageViewer.tsx';

const Viewer = withMediaTexts(ZoomableImageViewer);
const show = (properties: Partial<ZoomableImageViewerProps> = {}) =>
  function Shown() {
    return <Viewer open items={samplePicture} enableNewUI {...properties} />;
  };

export const componentStates: ComponentStates = {
  component: 'ZoomableImageViewer',
  states: {
    'a picture': show(),
    'with all buttons': show({ enableRotate: true, centerIcon: true, enableAIButton: true }),
    'a gallery': show({ items: sampleGallery(20) }),
    'a picture of a gallery in the page': show({ embeddedMode: true, isMultipleImages: true }),
    'a picture that is missing': show({ items: { ...samplePicture, src: 'data:image/png;base64,AA' } }),
    'over a part of the window': show({
      items: sampleGallery(3),
      embeddedLightBoxReferenceDimensions: { top: '60px', left: '40px', width: '700px', height: '480px' },
    }),
  },
};
