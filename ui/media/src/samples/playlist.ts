import type { PlaylistInput, PlaylistInputNode } from '../audio/container/playlist.ts';
import { makeSound } from './sound.ts';

/** An audio book of two chapters; its children lie under the name that a player asks for. */
export function makePlaylist(childrenField = 'childNodes', seconds = 20): PlaylistInput {
  const item = (id: string, title: string): PlaylistInputNode => ({
    id,
    title,
    audio: { id: `audio-${id}`, src: makeSound(seconds) },
  });
  return {
    list: [
      item('preface', 'Before you listen'),
      {
        id: 'strings',
        title: 'Strings',
        [childrenField]: [item('pluck', 'What a plucked string does'), item('fret', 'Shorter strings')],
      },
      {
        id: 'pipes',
        title: 'Pipes',
        [childrenField]: [item('flute', 'Air that swings'), { id: 'table', title: 'A table', audio: null }],
      },
    ],
  };
}
