import type { ComponentStates } from '@velmora/framework/components';

import { sampleFilm } from '../samples/film.ts';
import { VideoPlayerPreviewComponent } from './VideoPlayerPreviewComponent.tsx';

export const componentStates: ComponentStates = {
  component: 'FilmPlayer',
  states: {
    'before the first play': () => <VideoPlayerPreviewComponent data={sampleFilm} videojs />,
  },
};
