import { PlaybackSpeedPopup } from '../../controls/settings/PlaybackSpeedPopup.tsx';
import type { VideoViewProps } from '../../video/core/videoViewProps.ts';

interface FilmSpeedPopupProps {
  view: VideoViewProps;
  isDimmed?: boolean;
}

/** What the speed button of either skin opens. */
export function FilmSpeedPopup({ view, ...props }: FilmSpeedPopupProps) {
  const { isDimmed = !view.enable25stepSpeedOption && !view.showPlaybackSpeed } = props;
  return (
    <PlaybackSpeedPopup
      currentPlaybackRate={view.currentPlaybackRate}
      onPlaybackRate={view.updatePlaybackRate}
      enable25stepSpeedOption={view.enable25stepSpeedOption}
      fullScreenMode={view.fullScreenMode}
      isDimmed={isDimmed}
      onSpeedClose={view.handleNewSpeedMenuClose}
      clickAwaySettings={view.clickAwaySettings}
    />
  );
}
