import { CoreBuildProvider, SECOND_BUILD } from '../build.ts';
import type { ComponentStates } from '../componentStates.ts';
import { Overlay } from './Overlay.tsx';
import { Thumbnail } from './Thumbnail.tsx';

export const componentStates: ComponentStates = {
  component: 'Overlay',
  states: {
    'over a preview': () => <Sample />,
    'pointer over it': () => <Sample isHovered />,
    'as a button': () => (
      <CoreBuildProvider value={SECOND_BUILD}>
        <Sample />
      </CoreBuildProvider>
    ),
  },
};

function Sample({ isHovered = false }) {
  return (
    <div className={`velmora-component${isHovered ? ' showOverlay' : ''}`} style={{ maxWidth: 420 }}>
      <Thumbnail data={{ alt: 'Cell division' }} />
      <Overlay callToAction="Watch the video" />
    </div>
  );
}
