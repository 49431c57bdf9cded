import { type ReactNode, useState } from 'react';

import { LoadingIndicator, LoadingIndicatorV2 } from '../../controls/film/LoadingIndicator.tsx';
import { VideoHeader } from '../../controls/film/VideoHeader.tsx';
import { fitPicture } from '../../controls/markup/fitPicture.ts';
import { joinClasses } from '../../controls/place/themes.ts';
import { useBoxSize } from '../../controls/place/useBoxSize.ts';
import { QuizPanel } from '../../controls/quiz/QuizPanel.tsx';
import { useClipCues } from '../../controls/transcript/useClipCues.ts';
import { VideoTranscriptPanel } from '../../controls/transcript/VideoTranscriptPanel.tsx';
import { isSmallPlayer } from '../core/pictureHeights.ts';
import type { VideoViewProps } from '../core/videoViewProps.ts';
import { useText } from '../texts/index.ts';
import { AnnotationLinks } from './AnnotationLinks.tsx';
import { AnnotationMessageOverlay } from './AnnotationMessageOverlay.tsx';
import { BackupVideoElement } from './BackupVideoElement.tsx';
import { CaptionStyleMenu } from './CaptionStyleMenu.tsx';
import { ClosedCaptionRenderer } from './ClosedCaptionRenderer.tsx';
import { ConceptChecks } from './ConceptChecks.tsx';
import { FilmFailure } from './FilmFailure.tsx';
import { PicturePlace } from './PicturePlace.tsx';
import { PlayerBox, PlayerWrapper } from './PlayerWrapper.tsx';
import { findTranscriptPlace, type TranscriptPlace } from './transcriptPlace.ts';
import { VideoHeaderLayer } from './VideoHeaderLayer.tsx';
import { VideoOverlay } from './VideoOverlay.tsx';

import css from './PlayerLayout.module.css';

interface PlayerLayoutProps {
  view: VideoViewProps;
  /** What the skin puts on the picture, below its controls. */
  overlays?: ReactNode;
  /** The skin's own look of a question: beside a picture that fills the screen, else below it. */
  question?: ReactNode;
  /** The skin's controls, which lie over the picture or below it. */
  children: ReactNode;
}

/** All of a player but its controls: the picture, what lies on it, and what stands beside it. */
export function PlayerLayout({ view, overlays, question, children }: PlayerLayoutProps) {
  const { skin, quizMode, fullScreenMode, showProgress } = view;
  const isAsked = quizMode !== 'OFF' && skin === 'skin0';
  const Indicator = skin === 'skin1' ? LoadingIndicatorV2 : LoadingIndicator;
  const [columns, setColumns] = useState<HTMLElement | null>(null);
  const place = findTranscriptPlace(useBoxSize(columns), view);
  const pictureStyle = fullScreenMode ? view.videoElementFullscreenStyle : view.videoElementStyle;
  return (
    <PlayerWrapper view={view}>
      {isAsked && (
        <VideoHeader
          title={view.title || view.displayTitle}
          fullScreenMode={fullScreenMode}
          onFullScreen={view.onFullScreen}
          quizMode
          onClose={view.handleQuizClose}
          mandatoryToAnswer={view.mandatoryToAnswer}
        />
      )}
      <div ref={setColumns} className={joinClasses(css.columns, isAsked && css.asked)}>
        {/* The keys come to it before the controls of the film, which waits for an answer. */}
        {isAsked && (
          <div
            className={
              view.look?.quizClass ?? joinClasses(css.beside, css.quiz, quizMode === 'OVERLAY' && css.over)
            }
          >
            <QuizPanel
              // Another question begins without an answer.
              key={view.quizData?.quizTime}
              quizData={view.quizData}
              mode={quizMode}
              handleMode={view.handleQuizMode}
              onSubmit={view.handleQuizSubmit}
              mandatoryToAnswer={view.mandatoryToAnswer}
            />
          </div>
        )}
        <PlayerBox view={view}>
          <PicturePlace view={view} />
          <VideoOverlay view={view} />
          {/* Hosts hide all of it by this name, and the bar by another. */}
          <div className={`${css.overlays} controller-overlay-container`}>
            <VideoHeaderLayer view={view} />
            <div className={css.picture} style={pictureStyle}>
              <Annotations view={view} />
              {showProgress && <Indicator {...view} />}
              <ConceptChecks view={view} />
            </div>
            {overlays}
          </div>
          <Captions view={view} />
          <Notice notice={view.notice} />
          {!view.mandatoryToAnswer && !view.hasFailed && children}
          <BackupVideoElement {...view} />
          <FilmFailure {...view} />
          <CaptionStyleMenu
            open={view.openCaptionSettingMenu}
            onMenuClose={view.onCaptionSettingMenuClose}
            onStyleOjectUpdate={view.handleClosedCaptionStyleOjectUpdate}
            fullScreenMode={fullScreenMode}
            enableNewCCUI={view.enableNewCCUI}
          />
          <span aria-live="assertive" className={css.spoken}>
            {view.rewindForwordState}
          </span>
        </PlayerBox>
        {question && fullScreenMode && <div className={`${css.beside} ${css.question}`}>{question}</div>}
        {place !== 'below' && <Transcript view={view} place={place} />}
      </div>
      {question && !fullScreenMode && (
        <div className={joinClasses(view.fitToParent ? css.inside : css.below)}>{question}</div>
      )}
      {place === 'below' && <Transcript view={view} place={place} />}
    </PlayerWrapper>
  );
}

/** Placed in per cent of the picture, which may stand between black bars. */
function Annotations({ view }: { view: VideoViewProps }) {
  const { video, videoElementWrapper } = view;
  const { widthOffset, heightOffset } = fitPicture(useBoxSize(videoElementWrapper), video ?? undefined);
  return (
    <div className={css.marked} style={{ inset: `${heightOffset}px ${widthOffset}px` }}>
      {view.enableChapteringAnnotationMessageOverlay && <AnnotationMessageOverlay {...view} />}
      {view.enableChapteringAnnotation && <AnnotationLinks {...view} />}
    </div>
  );
}

function Notice({ notice }: Pick<VideoViewProps, 'notice'>) {
  const say = useText();
  if (!notice) return null;
  const { kind, text } = notice;
  return (
    <output className={css.notice}>{kind === 'missing' ? say('trackFailed', { track: text }) : text}</output>
  );
}

function Captions({ view }: { view: VideoViewProps }) {
  const { video, currentCloseCaption, isClosedCaptionShown } = view;
  if (!video || !currentCloseCaption?.length || !isClosedCaptionShown || view.showOnlyPlayPause) return null;
  // Below a small picture the bar would lie over them.
  const isCovered = view.showControlPanel && isSmallPlayer(view.fullScreenMode, view.sizeClass ?? '');
  return (
    <ClosedCaptionRenderer
      {...view}
      media={video}
      closedCaptionOverlay={view.closedCaptionOverlay || isCovered}
      currentTranscription={currentCloseCaption}
      // A question that must be answered takes the bar away, and may have its answers in that place.
      showControlPanel={view.showControlPanel && !view.mandatoryToAnswer}
      seek={view.jumpTo}
    />
  );
}

const TRANSCRIPT_CLASSES: Record<TranscriptPlace, string | undefined> = {
  beside: undefined,
  under: css.under,
  over: css.onPicture,
  below: joinClasses(css.below, css.low),
};

function Transcript({ view, place }: { view: VideoViewProps; place: TranscriptPlace }) {
  const { transcriptProps, showTranscript, suppressTranscript, video, isAudioDescSelected } = view;
  const { currentTranscription, enableTranscripts, selectedTranscriptForAD, selectedTranscript } =
    transcriptProps;
  const cues = useClipCues(currentTranscription, view.startTime, view.endTime);
  // A question on the picture needs the room, too.
  const isSuppressed = suppressTranscript || view.internalConceptCheck;
  if (!enableTranscripts || !showTranscript || isSuppressed || !cues || !video) return null;
  const track = isAudioDescSelected() ? selectedTranscriptForAD : selectedTranscript;
  return (
    <aside className={joinClasses(css.beside, css.transcript, TRANSCRIPT_CLASSES[place])}>
      <VideoTranscriptPanel
        key={`${view.selectedAudioDesc} ${track}`}
        {...transcriptProps}
        currentTranscription={cues}
        selectedTranscript={track}
        media={video}
        startTime={view.startTime}
        fullScreenMode={view.fullScreenMode && !view.smallScreenMode}
        tooltipContainer={view.tooltipContainer}
        handleKeyDown={view.handleKeyDown}
        skin={view.skin}
        onClose={transcriptProps.handleTranscriptClose}
      />
    </aside>
  );
}
