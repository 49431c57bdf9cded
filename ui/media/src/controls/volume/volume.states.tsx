import type { ComponentStates } from '@velmora/framework/components';
import { useState } from 'react';

import { MediaTexts } from '../../core/MediaTexts.tsx';
import { VideoVolumeControl, type VideoVolumeControlProps } from './VideoVolumeControl.tsx';

function Volume(props: Partial<VideoVolumeControlProps>) {
  const [media] = useState(() => document.createElement('video'));
  return (
    <MediaTexts>
      <div style={{ width: 320, padding: '150px 16px 16px 140px', background: '#14161a' }}>
        <VideoVolumeControl media={media} onAnalyticsDispatchCall={() => undefined} {...props} />
      </div>
    </MediaTexts>
  );
}

export const componentStates: ComponentStates = {
  component: 'VideoVolumeControl',
  states: {
    'with a slider that rises': () => <Volume />,
    'with a bar': () => <Volume skin="skin1" />,
    'without room for a slider': () => <Volume showToggleOnly />,
  },
};
