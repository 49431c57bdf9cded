import type { ComponentStates } from '@velmora/framework/components';

import { sampleFilms } from '../samples/films.ts';
import {
  VideoCoursePlayerComponent,
  VideoJSPlayerSlideShowComponent,
  VideoJSPlayerSlideShowComponentNew,
  VideoJsCoursePlayerComponent,
  VideoPlayerSlideShowComponent,
} from './filmGalleries.tsx';
import type { FilmGalleryData } from './filmGallery.ts';

const { pond, rope, lesson } = sampleFilms;

export const sampleGallery: FilmGalleryData = {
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

const withWidth = (content: React.ReactNode, width = 680) => <div style={{ maxWidth: width }}>{content}</div>;

export const componentStates: ComponentStates = {
  component: 'FilmGallery',
  states: {
    'behind its card': () => withWidth(<VideoPlayerSlideShowComponent data={sampleGallery} videojs />),
    'open, in the classic player': () => <VideoPlayerSlideShowComponent data={sampleGallery} isOpen />,
    'open, in the streaming player': () => <VideoJSPlayerSlideShowComponent data={sampleGallery} isOpen />,
    'open, with a panel': () => <VideoJSPlayerSlideShowComponentNew data={sampleGallery} isOpen />,
    'in the text': () => <VideoJSPlayerSlideShowComponent data={sampleGallery} embeddedMode preload="none" />,
    'a course': () => withWidth(<VideoJsCoursePlayerComponent data={sampleGallery} preload="none" />, 1000),
    'a course in a narrow page': () =>
      withWidth(<VideoCoursePlayerComponent data={sampleGallery} preload="none" />),
  },
};
