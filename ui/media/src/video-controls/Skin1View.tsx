import { useKeyboardMode } from '../controls/place/useKeyboardMode.ts';
import { ExternalQuizDialog } from '../controls/quiz/ExternalQuizDialog.tsx';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';
import { PlayerLayout } from '../video/views/PlayerLayout.tsx';
import { AudioDescriptionToggle } from './AudioDescriptionToggle.tsx';
import { ChapteringMenu } from './ChapteringMenu.tsx';
import { MiniPlayerTitleBar } from './MiniPlayerTitleBar.tsx';
import { NotationsBox } from './NotationsBox.tsx';
import { FilmSpeedPopup } from './settings/FilmSpeedPopup.tsx';
import { Skin1SettingsMenu } from './settings/Skin1SettingsMenu.tsx';
import { Skin1ControlBar } from './Skin1ControlBar.tsx';
import { TranscriptToggle } from './TranscriptToggle.tsx';

/** Study films: one row of buttons below the seek bar, and white menus above it. */
export function Skin1View(view: VideoViewProps) {
  const isKeyPressed = useKeyboardMode();
  const { fullScreenMode } = view;
  const question = view.quizMode !== 'OFF' && (
    <ExternalQuizDialog
      // Another question, or the other layout, begins without an answer.
      key={`${view.quizData?.quizTime} ${fullScreenMode}`}
      {...view}
      isFull={fullScreenMode}
      onSubmit={view.handleQuizSubmit}
      onClose={fullScreenMode ? view.handleQuizClose : view.handleQuizCloseForEmbedded}
    />
  );
  return (
    <PlayerLayout view={view} overlays={<NotationsBox view={view} />} question={question}>
      {view.miniPlayer ? (
        <MiniPlayerTitleBar view={view} />
      ) : (
        <Skin1ControlBar view={view}>
          <TranscriptToggle view={view} isKeyPressed={isKeyPressed} />
          <AudioDescriptionToggle view={view} isKeyPressed={isKeyPressed} />
        </Skin1ControlBar>
      )}
      {view.showSelections && <ChapteringMenu view={view} />}
      {view.showSettings && <Skin1SettingsMenu view={view} />}
      {view.showSpeed && <FilmSpeedPopup view={view} />}
    </PlayerLayout>
  );
}
