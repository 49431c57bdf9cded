import type { ComponentStates } from '@velmora/framework/components';

import { makePicture, sampleGallery, samplePicture } from '../samplePictures.ts';
import {
  NewImageSlideshowPreviewComponent,
  NewImageViewerPreviewComponent,
  type NewImageViewerPreviewProps,
} from './NewImageViewerPreview.tsx';

const showPicture = (properties: Partial<NewImageViewerPreviewProps> = {}) =>
  function Picture() {
    return (
      <div style={{ maxWidth: 480 }}>
        <NewImageViewerPreviewComponent data={samplePicture} {...properties} />
      </div>
    );
  };
const showGallery = (count: number, properties: Partial<NewImageViewerPreviewProps> = {}) =>
  function Gallery() {
    return <NewImageSlideshowPreviewComponent data={sampleGallery(count)} {...properties} />;
  };

export const componentStates: ComponentStates[] = [
  {
    component: 'NewImageViewerPreviewComponent',
    states: {
      'a card': showPicture(),
      'in the text': showPicture({ embeddedMode: true }),
      'a part of a picture': showPicture({
        data: {
          ...samplePicture,
          src: makePicture(120),
          cropInfo: { xpos: 100, ypos: 100, cropwidth: 400, cropheight: 250 },
        },
      }),
    },
  },
  {
    component: 'NewImageSlideshowPreviewComponent',
    states: {
      'behind a card': showGallery(20),
      'in the text': showGallery(20, { embeddedMode: true }),
      'of a single picture': showGallery(1, { embeddedMode: true }),
      'with a picture that is missing': showGallery(2, {
        embeddedMode: true,
        data: { gallery: [{ ...samplePicture, src: 'data:image/png;base64,AA' }, samplePicture] },
      }),
    },
  },
];
