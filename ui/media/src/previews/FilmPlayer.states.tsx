import type { ComponentStates } from '@velmora/framework/components';

import { sampleFilms } from '../samples/films.ts';
import { VideoPlayerPreviewComponent } from './VideoPlayerPreviewComponent.tsx';

export const componentStates: ComponentStates = {
  component: 'FilmPlayer',
  states: {
    'before the first play': () => <VideoPlayerPreviewComponent data={sampleFilms.lesson} videojs />,
  },
};
