import type { ComponentStates } from '@velmora/framework/components';
import type { ReactNode } from 'react';

import { makePlaylist } from '../samples/playlist.ts';
import { makeCaptions, makeSound } from '../samples/sound.ts';
import { AudioPlayerComponent } from './AudioPlayerComponent.tsx';
import type { AudioPlayback } from './container/audioPlayback.ts';
import type { AudioPlayerProps } from './container/audioPlayerProps.ts';
import type { PlaybackState } from './container/playbackState.ts';

const say = (text: string) =>
  makeCaptions([
    { start: 0, end: 40, text },
    { start: 40, end: 150, text },
  ]);

type Sample = Partial<AudioPlayerProps> & Record<string, unknown>;

/** A player of a lesson, as it stands after some time. */
function show(properties: Sample = {}, state?: Partial<PlaybackState>): () => ReactNode {
  const standAt = (playback: AudioPlayback) => {
    if (!state) return;
    playback.audio.currentTime = 42;
    playback.setState({ hasPlayed: true, ...state });
    if (state.captionLanguage) setTimeout(() => playback.handleCaptionLanguageChange({ title: 'English' }));
  };
  return function Lesson() {
    return (
      <AudioPlayerComponent
        url={makeSound(150)}
        title="What sound is made of"
        volumeScope="workbench"
        getRef={standAt}
        {...properties}
      />
    );
  };
}

const captions = {
  captions: [
    { title: 'English', src: say('A string moves, and the air with it.') },
    { title: 'Español', src: say('Una cuerda se mueve, y el aire con ella.') },
  ],
};
const transcript =
  'A string moves, and the air with it. What reaches the ear is <i>pressure</i>: a little more, a little less.';
const playing = { isPlaying: true };

const chapteringMarkup = `<navigation>
  <section name="A string moves"><time>00:00:05</time></section>
  <section name="Pressure, and what the ear makes of it"><time>00:00:40</time></section>
  <section name="Pitch"><time>00:01:10</time></section>
</navigation>`;

const scale = { enableScaleDivisionPoints: true, numberOfDivisionPoints: 5 };

const drisk = {
  skin: 'Drisk',
  ...captions,
  transcript: captions.captions,
  enableSeekControls: true,
  enableRepeatAudio: true,
  enableSpeedOptions: true,
  enableCloseCaptions: true,
  enableTranscript: true,
};

const themes = (properties: Sample, state?: Partial<PlaybackState>) => ({
  'on a dark page': show({ ...properties, theme: 'dark' }, state),
  'in sepia': show({ ...properties, theme: 'sepia' }, state),
});

export const componentStates: ComponentStates[] = [
  {
    component: 'AudioPlayer',
    states: {
      'before the first play': show(),
      'with an action before its title': show({ action: 'Listen' }),
      played: show({}, {}),
      'with captions': show(captions, { captionLanguage: 'English' }),
      ...themes({}, {}),
      compact: show({ tolskRendering: true }, {}),
    },
  },
  {
    component: 'ContextualAudioPlayer',
    states: {
      'before the first play': show({ type: 'contextual', transcript }),
      'with its transcript': show({ type: 'contextual', transcript }, { expanded: true }),
      'with captions': show({ type: 'contextual', ...captions }, { captionLanguage: 'English' }),
      ...themes({ type: 'contextual', transcript }, {}),
      assessment: show({ type: 'assessment', transcript }),
    },
  },
  {
    component: 'NewAudioPlayer',
    states: {
      asleep: show({ type: 'newAudioPlayer', ...captions }),
      playing: show({ type: 'newAudioPlayer', ...captions }, playing),
      'with captions': show(
        { type: 'newAudioPlayer', ...captions },
        { ...playing, captionLanguage: 'English' },
      ),
      'with its transcript': show(
        { type: 'newAudioPlayer', ...captions },
        { ...playing, showTranscript: true, selectedTranscript: 'English' },
      ),
      mini: show({ type: 'newAudioPlayer' }, { ...playing, isMiniPlayer: true }),
      ...themes({ type: 'newAudioPlayer' }, playing),
    },
  },
  {
    component: 'AudioClipper',
    states: {
      'the whole audio': show({ type: 'audioClipper' }),
      'with a clip': show({ type: 'audioClipper', startTime: 30, endTime: 75.5, ...scale }, {}),
      'not to be changed': show({ type: 'audioClipper', startTime: 30, endTime: 75.5, editable: false }),
      ...themes({ type: 'audioClipper', startTime: 30, endTime: 75.5, ...scale }, {}),
    },
  },
  {
    component: 'QoltAudioPlayer',
    states: {
      'before the first play': show({ type: 'qoltAudioPlayer' }),
      'with sections': show({ type: 'qoltAudioPlayer', enableMiniPlayer: true, chapteringMarkup }, playing),
      'with its own time bar': show({ type: 'qoltAudioPlayer', enableCustomProgressBar: true }, {}),
      'with a long title': show({
        type: 'qoltAudioPlayer',
        title: 'What sound is made of, and what our ears make of it when two notes come at once',
      }),
      mini: show({ type: 'qoltAudioPlayer', enableMiniPlayer: true }, { ...playing, isMiniPlayer: true }),
      ...themes({ type: 'qoltAudioPlayer', chapteringMarkup }, playing),
    },
  },
  {
    component: 'DriskAudioPlayer',
    states: {
      'before the first play': show({ skin: 'Drisk' }),
      'with everything': show(drisk, { ...playing, captionLanguage: 'English' }),
      'with its transcript': show(drisk, { showTranscript: true, selectedTranscript: 'English' }),
      'with a playlist': show({ ...drisk, data: makePlaylist(), enableVolumebarOnHover: true }, {}),
      ...themes(drisk, {}),
    },
  },
];
