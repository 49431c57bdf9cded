import { CastConnectedOverlay } from '../../controls/film/CastConnectedOverlay.tsx';
import { PlayReplayOverlay } from '../../controls/film/PlayReplayOverlay.tsx';
import { VideoCaption, VideoHeader } from '../../controls/film/VideoHeader.tsx';
import { joinClasses } from '../../controls/place/themes.ts';
import { pressable } from '../../controls/press.ts';
import type { VideoViewProps } from '../core/videoViewProps.ts';
import { ClipNavButtons } from './ClipNavButtons.tsx';

import css from './VideoHeaderLayer.module.css';

/** What lies on the picture: the title and its buttons, the big button in the middle, and those of the markup. */
export function VideoHeaderLayer({ view }: { view: VideoViewProps }) {
  const { isPlaying, castInProgress, isCompleted, fullScreenMode, skin, hasFailed } = view;
  const play = castInProgress
    ? view.playOrPauseCastListener
    : isCompleted
      ? view.handleReplay
      : view.handlePlayPauseClicked;
  return (
    // The buttons in it and the player's keys do the same.
    <div
      ref={view.getVideoHeaderRef}
      role="presentation"
      className={joinClasses(
        css.layer,
        (hasFailed || view.state.isChapterListOpen) && css.raised,
        'video-player-header-v2',
        view.isHeaderHidden && !hasFailed && (skin === 'skin1' ? 'header-hidden' : 'hidden'),
      )}
      style={{
        ...(fullScreenMode ? view.videoElementFullscreenStyle : view.videoElementStyle),
        pointerEvents: isPlaying && view.enable360VideoSupport ? 'none' : undefined,
      }}
      {...pressable(play)}
    >
      {!view.mandatoryToAnswer && !hasFailed && <Middle view={view} />}
      {!hasFailed && hasMarkupPieces(view) && <ClipNavButtons view={view} />}
      <TitleBox view={view} />
      {view.childrenElement}
    </div>
  );
}

function Middle({ view }: { view: VideoViewProps }) {
  if (view.castInProgress) return <CastConnectedOverlay {...view} />;
  // The chapters would lie over it; the bar has the same.
  if (view.internalConceptCheck || view.slideshow || view.state.isChapterListOpen) return null;
  // Without room for a bar, the picture has the button that pauses.
  const hasBar = view.isControllerIconApplicable('PlayPause');
  return (
    <PlayReplayOverlay
      {...view}
      sizeClass={hasBar ? view.sizeClass : 'size-188-300'}
      hasHeader={view.look?.keepsHeader}
    />
  );
}

function hasMarkupPieces(view: VideoViewProps): boolean {
  const { enableChapteringMenu, enableChapteringScreenButtons, enableChapteringPauseTime } = view;
  const isWanted = enableChapteringMenu || enableChapteringScreenButtons || enableChapteringPauseTime;
  return !view.miniPlayer && !view.mandatoryToAnswer && view.chapteringMarkup !== null && Boolean(isWanted);
}

function TitleBox({ view }: { view: VideoViewProps }) {
  const { skin, quizMode, showVideoContent = true, showOnlyPlayPause, miniPlayer, fullScreenMode } = view;
  const { titleOverlay, showVideoTitle, isPlaying, internalConceptCheck } = view;
  const isThere =
    (quizMode === 'OFF' || skin === 'skin1') && showVideoContent && !(showOnlyPlayPause && miniPlayer);
  if (!isThere) return null;
  const hasRoom = !view.showOnlyEssential || fullScreenMode || view.look?.keepsHeader;
  const hasHeader = !showOnlyPlayPause && hasRoom;
  // In a page the question is closed by itself, and may have the full view.
  const closesQuestion = quizMode !== 'OFF' && fullScreenMode;
  const hasCaption =
    !miniPlayer &&
    !isPlaying &&
    (fullScreenMode || showVideoTitle) &&
    !internalConceptCheck &&
    !view.isExternalConceptQuizOpen;
  return (
    <div
      className={joinClasses(
        css.title,
        'video-player-header-caption-wrapper',
        showVideoTitle && 'shaded-background',
      )}
    >
      {hasHeader && (
        <VideoHeader
          {...view}
          title={titleOverlay ? undefined : view.displayTitle || view.title}
          showVideoTitle={!titleOverlay && showVideoTitle}
          playing={isPlaying}
          quizMode={closesQuestion}
          video360Playing={view.enable360VideoSupport}
          enableChromeCast={view.enableChromeCast && view.chromecastAvailable}
          enableAirPlay={view.enableAirPlay && view.airPlayAvailable}
          onClose={closesQuestion ? view.handleQuizClose : miniPlayer ? view.closeMiniPlayer : view.onClose}
          {...view.look?.readHeader?.(view)}
        />
      )}
      {hasCaption && view.caption && !titleOverlay && <VideoCaption caption={view.caption} />}
    </div>
  );
}
