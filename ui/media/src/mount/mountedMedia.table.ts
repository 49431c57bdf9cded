import type { mediaComponents } from '../components.ts';
import { readers, type ReadValue } from './mediaRecord.ts';

/** A component that pages of books can show. */
export interface MountedMedium {
  /** Class of the wrapper beside "velmora-component"; pictures have none. */
  kind?: 'audio' | 'video';
  /** The properties that a book may set, each with its reader: a book is outside input. */
  properties: Record<string, ReadValue>;
  needed: readonly string[];
}

const { text, number, flag, address, list, either, contentPart, track } = readers;

const audio: MountedMedium['properties'] = {
  url: address,
  type: text,
  skin: text,
  title: text,
  displayTitle: list(contentPart),
  action: text,
  hideTitle: flag,
  duration: number,
  startTime: number,
  endTime: number,
  captions: list(track),
  transcript: either(list(track), text),
  chapteringMarkup: text,
  theme: text,
  masterTheme: text,
  fitToParent: flag,
  tolskRendering: flag,
};

/** By the component's name among the library's own. */
export const mountedMedia: Partial<Record<keyof typeof mediaComponents, MountedMedium>> = {
  AudioPlayerComponent: {
    kind: 'audio',
    properties: audio,
    needed: ['url'],
  },
};
