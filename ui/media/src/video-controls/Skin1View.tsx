import { useKeyboardMode } from '../controls/place/useKeyboardMode.ts';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';
import { PlayerLayout } from '../video/views/PlayerLayout.tsx';
import { AudioDescriptionToggle } from './AudioDescriptionToggle.tsx';
import { MiniPlayerTitleBar } from './MiniPlayerTitleBar.tsx';
import { FilmSpeedPopup } from './settings/FilmSpeedPopup.tsx';
import { Skin1SettingsMenu } from './settings/Skin1SettingsMenu.tsx';
import { Skin1ControlBar } from './Skin1ControlBar.tsx';
import { TranscriptToggle } from './TranscriptToggle.tsx';

/** Study films: one row of buttons below the seek bar, and white menus above it. */
export function Skin1View(view: VideoViewProps) {
  const isKeyPressed = useKeyboardMode();
  return (
    <PlayerLayout view={view}>
      {view.miniPlayer ? (
        <MiniPlayerTitleBar view={view} />
      ) : (
        <Skin1ControlBar view={view}>
          <TranscriptToggle view={view} isKeyPressed={isKeyPressed} />
          <AudioDescriptionToggle view={view} isKeyPressed={isKeyPressed} />
        </Skin1ControlBar>
      )}
      {view.showSettings && <Skin1SettingsMenu view={view} />}
      {view.showSpeed && <FilmSpeedPopup view={view} />}
    </PlayerLayout>
  );
}
