import type { ComponentStates } from '@velmora/framework/components';

import { withMediaTexts } from '../../core/MediaTexts.tsx';
import { CAPTION, makePicture, sampleGallery, sampleHotspots, samplePicture } from '../samplePictures.ts';
import { ImageLightbox, type ImageLightboxProps } from './ImageLightbox.tsx';
import { ImageSlideshowPreviewComponent, ImageViewerPreviewComponent } from './previews.tsx';
import { ShowMoreText } from './ShowMoreText.tsx';

const Lightbox = withMediaTexts(ImageLightbox);
const Text = withMediaTexts(ShowMoreText);
const ignore = () => undefined;
const show = (properties: Partial<ImageLightboxProps>) =>
  function Shown() {
    return <Lightbox title="Waves" items={[samplePicture]} closeCallBack={ignore} {...properties} />;
  };
const thumbnail = { src: makePicture(160), alt: 'Waves' };

export const componentStates: ComponentStates[] = [
  {
    component: 'ImageLightbox',
    states: {
      'a picture': show({ showMinimize: true }),
      'with pins': show({ items: [sampleHotspots], title: sampleHotspots.title }),
      'a gallery': show({ items: [sampleHotspots, ...sampleGallery(12).gallery] }),
      'a picture of a sequence': show({ isUCA: true, ucaFooter: <p>The host’s footer</p> }),
      'a picture of a sequence that comes and goes': show({
        isUCAModal: true,
        transitionItem: (picture) => picture,
      }),
    },
  },
  {
    component: 'ImageViewerPreviewComponent',
    states: {
      'a picture': () => <ImageViewerPreviewComponent data={{ ...samplePicture, thumbnail }} />,
      'with pins': () => <ImageViewerPreviewComponent data={{ ...sampleHotspots, thumbnail }} />,
    },
  },
  {
    component: 'ImageSlideshowPreviewComponent',
    states: {
      'a card': () => <ImageSlideshowPreviewComponent data={{ ...sampleGallery(5), thumbnail }} />,
    },
  },
  {
    component: 'ShowMoreText',
    states: {
      cut: () => (
        <div style={{ maxWidth: 320 }}>
          <Text textSource={CAPTION} truncateAt={2} hideCaption={false} />
        </div>
      ),
    },
  },
];
