import { TooltipsAroundFrame } from '../controls/tooltips/VideoTooltip.tsx';
import { ControlBar } from '../video-controls/ControlBar.tsx';
import { MiniPlayerTitleBar } from '../video-controls/MiniPlayerTitleBar.tsx';
import { FilmSpeedPopup } from '../video-controls/settings/FilmSpeedPopup.tsx';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';
import { PlayerLayout } from '../video/views/PlayerLayout.tsx';
import { classicLook } from './classicLook.ts';
import { ClassicSettingsMenu } from './ClassicSettingsMenu.tsx';

interface ClassicViewProps {
  view: VideoViewProps;
  isInsideIframe?: boolean;
}

/** The classic player as it is seen: the views of the streaming player, in the classic look. */
export function ClassicView({ view: film, isInsideIframe = false }: ClassicViewProps) {
  const isAtStart = film.getCurrentTime() === (film.startTime ?? 0);
  const view = { ...film, look: classicLook, poster: film.poster && isAtStart };
  return (
    <TooltipsAroundFrame value={isInsideIframe}>
      <PlayerLayout view={view}>
        {view.miniPlayer ? <MiniPlayerTitleBar view={view} /> : <ControlBar view={view} />}
        {view.showSettings && !view.showOnlyPlayPause && <ClassicSettingsMenu view={view} />}
        {view.showSpeed && <FilmSpeedPopup view={view} isDimmed />}
      </PlayerLayout>
    </TooltipsAroundFrame>
  );
}
