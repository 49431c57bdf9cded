import type { ComponentStates } from '@velmora/framework/components';

import { InteractiveMarkupParser } from '../core/markup/interactiveMarkupParser.ts';
import { MediaTexts } from '../core/MediaTexts.tsx';
import { sampleFilms } from '../samples/films.ts';
import { VideoJsPlayer } from '../video/core/VideoJsPlayer.tsx';
import type { VideoPlayerProps } from '../video/core/videoPlayerProps.ts';
import { PlayerLayout } from '../video/views/PlayerLayout.tsx';
import { ControlBar } from './ControlBar.tsx';
import { Skin1ControlBar } from './Skin1ControlBar.tsx';

const { src, title, chapteringMarkup, transcript } = sampleFilms.lessonWithQuestions;
const { src: framesSrc, frameRate } = sampleFilms.frames;
const FRAMES = { url: framesSrc, frameRate, chapteringMarkup: undefined, enableFrameNavigation: true };

function Film({ width = 720, ...props }: Partial<VideoPlayerProps> & { width?: number }) {
  const Bar = props.skin === 'skin1' ? Skin1ControlBar : ControlBar;
  return (
    <MediaTexts>
      <div style={{ maxWidth: width, aspectRatio: '16 / 9' }}>
        <VideoJsPlayer
          url={src}
          title={title}
          transcript={transcript}
          chapteringMarkup={InteractiveMarkupParser.parse(chapteringMarkup)}
          embeddedMode
          fullScreenMode={false}
          showPlaybackSpeed
          enableClosedCaptionToggle
          enableSectionNavigation
          enableThumbnailInProgressBar
          {...props}
        >
          {(film) => {
            const view = { ...film, showControlPanel: true };
            return (
              <PlayerLayout view={view}>
                <Bar view={view} />
              </PlayerLayout>
            );
          }}
        </VideoJsPlayer>
      </div>
    </MediaTexts>
  );
}

export const componentStates: ComponentStates[] = [
  {
    component: 'ControlBar',
    states: {
      wide: () => <Film enableMiniPlayer />,
      medium: () => <Film controlBarType="medium" width={480} />,
      narrow: () => <Film controlBarType="narrow" width={300} />,
      'of a clip': () => <Film startTime={60} endTime={90} />,
      'with what is essential': () => <Film showOnlyEssential width={300} />,
      'from frame to frame': () => <Film {...FRAMES} debugModeApplicable />,
    },
  },
  {
    component: 'Skin1ControlBar',
    states: {
      wide: () => <Film skin="skin1" />,
      'at 480 pixels': () => <Film skin="skin1" width={480} />,
      'at 300 pixels': () => <Film skin="skin1" width={300} />,
      'from frame to frame': () => <Film skin="skin1" {...FRAMES} />,
    },
  },
];
