import type { ComponentStates } from '@velmora/framework/components';
import { useState } from 'react';

import { MediaTexts } from '../../core/MediaTexts.tsx';
import { CustomProgressBar } from './CustomProgressBar.tsx';
import {
  type BarMarker,
  ProgressBarController,
  type ProgressBarControllerProps,
} from './ProgressBarController.tsx';

const starts = [0, 36, 70, 150];
const sections: BarMarker[] = starts.map((time, sectionIndex) => ({
  type: 'section',
  time,
  endTime: starts[sectionIndex + 1],
  sectionIndex,
}));
const markers: BarMarker[] = [
  { time: 20, markerClass: 'diamond', title: 'How many <b>beats</b>?' },
  { time: 36, markerClass: 'line-marker', title: 'Beats', type: 'section', sectionIndex: 1 },
  { time: 90, markerClass: 'circle', title: 'Example 1' },
  { time: 120, markerClass: 'diamond' },
];

function Bar(props: Partial<ProgressBarControllerProps<BarMarker>>) {
  const [picture, setPicture] = useState<HTMLElement | null>(null);
  const [time, setTime] = useState(54);
  return (
    <MediaTexts>
      <div
        ref={setPicture}
        style={{ display: 'flex', maxWidth: 640, padding: '140px 16px 16px', background: '#14161a' }}
      >
        <ProgressBarController
          media={null}
          duration={180}
          getCurrentTime={() => time}
          seek={setTime}
          interactive
          sectioned
          parentElement={picture}
          markers={markers}
          sections={sections}
          {...props}
        >
          {(bar) => <CustomProgressBar {...bar} />}
        </ProgressBarController>
      </div>
    </MediaTexts>
  );
}

export const componentStates: ComponentStates = {
  component: 'CustomProgressBar',
  states: {
    'with sections': () => <Bar skin="skin1" highlightSectionMarker={2} />,
    'with pictures': () => <Bar skin="skin1" thumbnailList={{}} markers={[]} />,
    'without sections': () => <Bar skin="skin0" />,
    'switched off': () => <Bar skin="skin1" disableSeeking />,
    'of a clip': () => <Bar skin="skin1" startTime={30} endTime={130} duration={100} />,
    'a picture of the progress': () => <Bar skin="skin0" interactive={false} markers={[]} />,
  },
};
