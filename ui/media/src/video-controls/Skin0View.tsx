import type { VideoViewProps } from '../video/core/videoViewProps.ts';
import { PlayerLayout } from '../video/views/PlayerLayout.tsx';
import { ControlBar } from './ControlBar.tsx';
import { MiniPlayerTitleBar } from './MiniPlayerTitleBar.tsx';
import { NotationsBox } from './NotationsBox.tsx';
import { FilmSpeedPopup } from './settings/FilmSpeedPopup.tsx';
import { Skin0SettingsMenu } from './settings/Skin0SettingsMenu.tsx';

/** Films in books and galleries: playback stands in the middle of the bar, and the settings are a dark column. */
export function Skin0View(view: VideoViewProps) {
  return (
    <PlayerLayout view={view} overlays={<NotationsBox view={view} />}>
      {view.miniPlayer ? <MiniPlayerTitleBar view={view} /> : <ControlBar view={view} />}
      {view.showSettings && <Skin0SettingsMenu view={view} />}
      {view.showSpeed && <FilmSpeedPopup view={view} />}
    </PlayerLayout>
  );
}
