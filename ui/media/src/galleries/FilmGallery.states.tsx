import type { ComponentStates } from '@velmora/framework/components';
import type { ComponentType } from 'react';
import { useIntl } from 'react-intl';

import { sampleFilms } from '../samples/films.ts';
import {
  VideoCoursePlayerComponent,
  VideoJSPlayerSlideShowComponent,
  VideoJSPlayerSlideShowComponentNew,
  VideoJsCoursePlayerComponent,
  VideoPlayerSlideShowComponent,
} from './filmGalleries.tsx';
import type { FilmGalleryData } from './filmGallery.ts';
import type { FilmGalleryProps } from './galleryProps.ts';

const { pond, rope, lesson } = sampleFilms;

const sampleGallery: FilmGalleryData = {
  id: 'waves',
  title: 'Waves that meet',
  thumbnail: pond.thumbnail,
  gallery: [
    {
      ...pond,
      duration: 9,
      caption:
        'Two drops fall into still water, and each draws its rings. Where they meet, crests add up to higher ones, and a crest and a trough leave the water flat.',
    },
    { ...rope, duration: 8, caption: 'A pulse comes back upside down.' },
    { ...lesson, duration: 139, thumbnail: undefined },
  ],
};

interface SampleProps extends FilmGalleryProps {
  of: ComponentType<FilmGalleryProps & { videojs?: unknown }>;
  videojs?: boolean;
  width?: number;
}

/** In the language of the workbench. */
function Sample({ of: Gallery, width, ...props }: SampleProps) {
  const { locale } = useIntl();
  return (
    <div style={{ maxWidth: width, height: '100%' }}>
      <Gallery data={sampleGallery} locale={locale} {...props} />
    </div>
  );
}

export const componentStates: ComponentStates = {
  component: 'FilmGallery',
  states: {
    'behind its card': () => <Sample of={VideoPlayerSlideShowComponent} videojs width={680} />,
    'behind a card that fills its place': () => (
      <div style={{ width: 320, height: 320 }}>
        <Sample of={VideoPlayerSlideShowComponent} fitPreviewToParent />
      </div>
    ),
    'open, in the classic player': () => <Sample of={VideoPlayerSlideShowComponent} isOpen />,
    'open, in the streaming player': () => <Sample of={VideoJSPlayerSlideShowComponent} isOpen />,
    'open, with a panel': () => <Sample of={VideoJSPlayerSlideShowComponentNew} isOpen />,
    'open, with a panel, in the other look': () => (
      <Sample of={VideoJSPlayerSlideShowComponentNew} isOpen skin="skin1" />
    ),
    'in the text': () => <Sample of={VideoJSPlayerSlideShowComponent} embeddedMode preload="none" />,
    'a course': () => <Sample of={VideoJsCoursePlayerComponent} preload="none" width={1000} />,
    'a course in a narrow page': () => <Sample of={VideoCoursePlayerComponent} preload="none" width={680} />,
  },
};
