import { ConceptCheckHandler } from '../../controls/conceptChecks/ConceptCheckHandler.tsx';
import type { VideoViewProps } from '../core/videoViewProps.ts';
import { ConceptCheckScreenButtons } from './ConceptCheckScreenButtons.tsx';

/** The questions of a film, and the buttons that belong to them. */
export function ConceptChecks({ view }: { view: VideoViewProps }) {
  const { video, chapteringMarkup, enableConceptCheckScreenButtons } = view;
  if (!video || !chapteringMarkup) return null;
  return (
    <>
      <ConceptCheckHandler
        {...view}
        media={video}
        shapes={view.look?.shapes}
        pauseHandler={view.pauseVideo}
        playHandler={view.playVideo}
        // The layer around it has the size of the picture already.
        videoElementStyle={undefined}
        isTooSmall={view.checkIfInternalConceptCheckShouldNotBeShownInNormal()}
      />
      {enableConceptCheckScreenButtons && !view.miniPlayer && (
        <ConceptCheckScreenButtons
          chapteringMarkup={chapteringMarkup}
          jumpToAndResetConceptCheck={view.jumpToPlayAndResetConceptCheck}
          getCurrentTime={view.getCurrentTime}
        />
      )}
    </>
  );
}
