import { CoreBuildProvider, SECOND_BUILD } from '../build.ts';
import type { ComponentStates } from '../componentStates.ts';
import type { ThumbnailProps } from './Thumbnail.tsx';
import { Thumbnail } from './Thumbnail.tsx';
import { usePageLocale } from './useCoreMessages.ts';

export const componentStates: ComponentStates = {
  component: 'Thumbnail',
  states: {
    'default picture': () => <Sample />,
    'interactive content': () => (
      <div className="velmora-component" style={{ maxWidth: 420 }}>
        <Sample />
        <div className="interactive-overlay" />
      </div>
    ),
    'as a button': () => (
      <CoreBuildProvider value={SECOND_BUILD}>
        <Sample isImagePreview imageTitle="Play <em>Cell division</em>" />
      </CoreBuildProvider>
    ),
  },
};

function Sample(properties: ThumbnailProps) {
  const locale = usePageLocale();
  return (
    <div style={{ maxWidth: 420 }}>
      <Thumbnail locale={locale} {...properties} />
    </div>
  );
}
