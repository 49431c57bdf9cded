import { useEffect, useMemo, useState } from 'react';

import { FullView } from '../controls/fullView/FullView.tsx';
import { joinClasses } from '../controls/place/themes.ts';
import type { MediaItem } from '../core/links/mediaItem.ts';
import type { VideoPlayerProps } from '../video/core/videoPlayerProps.ts';
import type { PreferenceStore } from '../video/core/videoRecords.ts';
import { VideoJsPlayerSkins } from '../video/VideoJsPlayerSkins.tsx';
import { readMediaItem } from './playerProps.ts';
import { findSizeClass } from './sizeClass.ts';

import css from './VideoPlayerPreviewComponent.module.css';

export interface VideoPreviewProps extends Omit<VideoPlayerProps, 'url' | 'title' | 'skin'> {
  data: MediaItem;
  /** "Drisk" is the look of study films; all else is that of films in books. */
  skin?: string;
  locale?: string;
  /** Replay, the style of captions and their place below the film, all at once. */
  enableTolskFeatures?: boolean;
}

/** What films in pages have, unless their host says no. */
const CARD = {
  embeddedMode: true,
  preload: true,
  enableTranscripts: true,
  enableTranscriptSearchField: true,
  numberOfTranscriptSearchCharaters: 3,
  enableChromeCast: true,
  enableAirPlay: true,
  enableHLSAudioSrcForAudioTrack: true,
  enableChapteringMenu: true,
  enableChapteringScreenButtons: true,
  enableOnscreenButtons: true,
  enableConceptCheckScreenButtons: true,
  enableSectionNavigation: true,
  enableChapteringPauseTime: true,
  enableChapteringAnnotation: true,
  enableChapteringAnnotationMessageOverlay: true,
  enableSectionMarkerOnProgressbar: true,
} satisfies Partial<VideoPlayerProps>;

/** A film in the page where it stands, with its full view. */
export function VideoPlayerPreviewComponent({
  data,
  skin,
  enableTolskFeatures,
  ...props
}: VideoPreviewProps) {
  const { enableNativeFullScreen, enable360VideoSupport, fitToParent } = props;
  const [isFull, setIsFull] = useState(false);
  const [box, setBox] = useState<HTMLElement | null>(null);
  const [sizeClass, setSizeClass] = useState('');
  const [preferenceStore] = useState(createPreferenceStore);
  const film = useMemo(() => readMediaItem(data, enable360VideoSupport), [data, enable360VideoSupport]);

  useEffect(() => {
    const place = box?.parentElement;
    if (!place) return undefined;
    // The elements of a frame are watched from there.
    const { ResizeObserver: Observer } = place.ownerDocument.defaultView as Window & typeof globalThis;
    const observer = new Observer(() => setSizeClass(findSizeClass(place.clientWidth, place.offsetHeight)));
    observer.observe(place);
    return () => observer.disconnect();
  }, [box]);

  return (
    <div className={joinClasses(css.place, fitToParent && css.fitted)}>
      <FullView
        getRef={setBox}
        isOpen={isFull}
        onLeave={() => setIsFull(false)}
        enableNativeFullScreen={enableNativeFullScreen}
        className={joinClasses(
          css.box,
          'video-embedded-container',
          isFull && 'video-full-view-overlay',
          sizeClass,
        )}
      >
        <VideoJsPlayerSkins
          {...CARD}
          enableAutoReplayFeature={enableTolskFeatures}
          enableCCStyleSettingsFeature={enableTolskFeatures}
          enableClosedCaptionBelowVideoFeature={enableTolskFeatures}
          preferenceStore={preferenceStore}
          {...props}
          {...film}
          skin={skin === 'Drisk' ? 'skin1' : 'skin0'}
          sizeClass={sizeClass}
          fullScreenMode={isFull}
          onFullScreen={() => setIsFull(!isFull)}
          tooltipContainer={box}
        />
      </FullView>
    </div>
  );
}

/** What the viewer prefers, as long as the film is there. */
function createPreferenceStore(): PreferenceStore {
  const values = new Map<string, unknown>();
  return { save: (key, value) => void values.set(key, value), get: (key) => values.get(key) };
}
