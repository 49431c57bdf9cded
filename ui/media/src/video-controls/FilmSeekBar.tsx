import { CustomProgressBar } from '../controls/seekBar/CustomProgressBar.tsx';
import { ProgressBarController } from '../controls/seekBar/ProgressBarController.tsx';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';

/** The seek bar of a film's control bar, and of its mini player. */
export function FilmSeekBar({ view }: { view: VideoViewProps }) {
  return (
    <ProgressBarController
      {...view}
      media={view.video}
      skin={view.look?.seekBar ?? view.skin}
      seek={view.jumpTo}
      interactive
      sectioned={view.skin === 'skin1'}
      parentElement={view.videoElementWrapper}
      thumbnailList={view.progressBarThumbnailList}
      onAnalyticsDispatchCall={view.dispatchEvent}
      onPointedTimeChange={view.handlePointedTimeChange}
      // Leaps are told by themselves.
      invokeEventCallback={undefined}
    >
      {(bar) => <CustomProgressBar {...bar} />}
    </ProgressBarController>
  );
}
