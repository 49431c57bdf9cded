import type { ComponentStates } from '@velmora/framework/components';

import { makeCaptions, makeSound } from '../../samples/sound.ts';
import { AudioPlayerComponent } from '../AudioPlayerComponent.tsx';
import type { AudioPlayback } from '../container/audioPlayback.ts';

const lesson = {
  get url() {
    return makeSound(150);
  },
  title: 'What sound is made of',
  volumeScope: 'workbench',
};

/** As after the first play. */
function beginAt(time: number) {
  return (playback: AudioPlayback) => {
    playback.audio.currentTime = time;
    playback.setState({ hasPlayed: true });
  };
}

export const componentStates: ComponentStates = {
  component: 'AudioPlayer',
  states: {
    'before the first play': () => <AudioPlayerComponent {...lesson} />,
    'with an action before its title': () => <AudioPlayerComponent {...lesson} action="Listen" />,
    played: () => <AudioPlayerComponent {...lesson} getRef={beginAt(42)} />,
    'with captions': () => (
      <AudioPlayerComponent
        {...lesson}
        captions={[
          {
            title: 'English',
            src: makeCaptions([{ start: 0, end: 150, text: 'A string moves, and the air with it.' }]),
          },
          {
            title: 'Español',
            src: makeCaptions([{ start: 0, end: 150, text: 'Una cuerda se mueve, y el aire con ella.' }]),
          },
        ]}
        getRef={(playback) => {
          beginAt(42)(playback);
          setTimeout(() => playback.handleCaptionLanguageChange({ title: 'English' }));
        }}
      />
    ),
    'on a dark page': () => <AudioPlayerComponent {...lesson} theme="dark" getRef={beginAt(42)} />,
    'in sepia': () => <AudioPlayerComponent {...lesson} theme="sepia" getRef={beginAt(42)} />,
    compact: () => <AudioPlayerComponent {...lesson} tolskRendering getRef={beginAt(42)} />,
  },
};
