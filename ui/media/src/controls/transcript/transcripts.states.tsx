import type { ComponentStates } from '@velmora/framework/components';
import { useEffect, useState } from 'react';

import { MediaTexts } from '../../core/MediaTexts.tsx';
import { makeCues } from '../../samples/cues.ts';
import { makeSound } from '../../samples/sound.ts';
import {
  SearchableTranscriptPanel,
  type SearchableTranscriptPanelProps,
} from './SearchableTranscriptPanel.tsx';
import { TranscriptPanel } from './TranscriptPanel.tsx';

const cues = makeCues(30);
const close = () => {};

function useLesson(time = 42): HTMLAudioElement {
  const [media] = useState(() => new Audio(makeSound(150)));
  useEffect(() => startAt(media, time), [media, time]);
  return media;
}

function startAt(media: HTMLAudioElement, time: number): void {
  media.currentTime = time;
}

function Plain() {
  const media = useLesson();
  return (
    <MediaTexts>
      <TranscriptPanel
        currentTranscription={cues}
        media={media}
        onClose={close}
        title="What sound is made of"
      />
    </MediaTexts>
  );
}

function Searchable(properties: Partial<SearchableTranscriptPanelProps>) {
  const media = useLesson();
  return (
    <MediaTexts>
      <SearchableTranscriptPanel
        currentTranscription={cues}
        currentTranscriptionOriginal="WEBVTT"
        selectedTranscript="English"
        media={media}
        onClose={close}
        enableTranscriptSearchField
        enableTranscriptDownload
        numberOfTranscriptSearchCharaters={3}
        {...properties}
      />
    </MediaTexts>
  );
}

export const componentStates: ComponentStates[] = [
  { component: 'TranscriptPanel', states: { playing: () => <Plain /> } },
  {
    component: 'SearchableTranscriptPanel',
    states: {
      playing: () => <Searchable />,
      'without times': () => <Searchable enableTranscriptWithOutTimestamp />,
      'as running text': () => <Searchable showTranscriptAsRunningText />,
    },
  },
];
