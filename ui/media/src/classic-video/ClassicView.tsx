import { ControlBar } from '../video-controls/ControlBar.tsx';
import { MiniPlayerTitleBar } from '../video-controls/MiniPlayerTitleBar.tsx';
import { FilmSpeedPopup } from '../video-controls/settings/FilmSpeedPopup.tsx';
import { Skin0SettingsMenu } from '../video-controls/settings/Skin0SettingsMenu.tsx';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';
import { PlayerLayout } from '../video/views/PlayerLayout.tsx';

export function ClassicView(view: VideoViewProps) {
  return (
    <PlayerLayout view={view}>
      {view.miniPlayer ? <MiniPlayerTitleBar view={view} /> : <ControlBar view={view} />}
      {view.showSettings && <Skin0SettingsMenu view={view} />}
      {view.showSpeed && <FilmSpeedPopup view={view} />}
    </PlayerLayout>
  );
}
