import { PlaybackSpeedPopup } from '../../controls/settings/PlaybackSpeedPopup.tsx';
import type { VideoViewProps } from '../../video/core/videoViewProps.ts';

/** What the speed button of either skin opens. */
export function FilmSpeedPopup({ view }: { view: VideoViewProps }) {
  return (
    <PlaybackSpeedPopup
      currentPlaybackRate={view.currentPlaybackRate}
      onPlaybackRate={view.updatePlaybackRate}
      enable25stepSpeedOption={view.enable25stepSpeedOption}
      fullScreenMode={view.fullScreenMode}
      isDimmed={!view.enable25stepSpeedOption && !view.showPlaybackSpeed}
      onSpeedClose={view.handleNewSpeedMenuClose}
      clickAwaySettings={view.clickAwaySettings}
    />
  );
}
