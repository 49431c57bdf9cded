import type { ComponentStates } from '@velmora/framework/components';

import { makeSound } from '../../samples/sound.ts';
import { AudioHotspot } from '../hotspot/AudioHotspot.tsx';
import { AudioButton } from './AudioButton.tsx';
import {
  PlaylistAudioPlayerComponent,
  type PlaylistAudioPlayerProps,
} from './PlaylistAudioPlayerComponent.tsx';

function Rows({ beta }: { beta?: boolean }) {
  return (
    <>
      <AudioButton id="pluck" title="What a plucked string does" src="" duration={150_000} beta={beta} />
      <AudioButton id="fret" title="Shorter strings" src="" duration={65_000} isPlaying beta={beta} />
      <AudioButton id="flute" title="Air that swings" src="" beta={beta} />
    </>
  );
}

const showCard = (properties: Partial<PlaylistAudioPlayerProps> = {}) =>
  function Card() {
    return (
      <PlaylistAudioPlayerComponent
        showPlayer
        lastPlayed={{ id: 'pluck', title: 'What a plucked string does', src: makeSound(150), startTime: 42 }}
        playlistContent={<Rows beta={properties.beta} />}
        {...properties}
      />
    );
  };

export const componentStates: ComponentStates[] = [
  {
    component: 'AudioHotspot',
    states: {
      ready: () => <AudioHotspot url={makeSound(5)} />,
      'not to be used': () => <AudioHotspot url={makeSound(5)} disabled />,
    },
  },
  { component: 'AudioButton', states: { rows: () => <Rows />, 'in the beta look': () => <Rows beta /> } },
  {
    component: 'PlaylistAudioPlayerComponent',
    states: {
      closed: showCard(),
      'with its list': showCard({ expanded: true }),
      'in the beta look': showCard({ expanded: true, beta: true }),
      'before anything was asked for': showCard({ lastPlayed: undefined }),
    },
  },
];
