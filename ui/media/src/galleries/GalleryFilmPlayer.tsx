import { type ReactNode, useEffect, useEffectEvent } from 'react';

import { LoadingIndicator } from '../controls/film/LoadingIndicator.tsx';
import { FilmFailure } from '../video/views/FilmFailure.tsx';
import type { GalleryFilm } from './filmGallery.ts';
import type { FilmGalleryProps, GalleryKind } from './galleryProps.ts';
import { useFilmRecord } from './useFilmRecord.ts';
import type { Gallery } from './useGallery.ts';

import css from './galleries.module.css';

interface GalleryFilmPlayerProps {
  kind: GalleryKind;
  host: FilmGalleryProps;
  films: Gallery;
  film: GalleryFilm;
  place: number;
  isFull: boolean;
  onFullScreen?: () => void;
  onShowTranscript: (isShown: boolean) => void;
  onClose?: () => void;
  /** The tabs, while a film plays over the page. */
  children?: ReactNode;
}

export function GalleryFilmPlayer(props: GalleryFilmPlayerProps) {
  const { kind, host, films, film, place, isFull, onFullScreen, children } = props;
  const { Player, isStreaming } = kind;
  const { data, hasFailed, retry, ...link } = useFilmRecord(film);
  const giveUp = useEffectEvent(() => films.giveUp(place));
  useEffect(() => {
    if (hasFailed) giveUp();
  }, [hasFailed]);
  const tryAgain = () => {
    films.play();
    retry();
  };
  if (!data) {
    return (
      <>
        {hasFailed ? <FilmFailure isOnWeb hasFailed retry={tryAgain} /> : <LoadingIndicator />}
        {/* The ways to the other films, and out. */}
        <div className={css.above}>{children}</div>
      </>
    );
  }

  const { embeddedMode = false, uiMode, data: gallery } = host;
  const isCourse = uiMode === 'COURSE_PLAYER';
  return (
    <Player
      {...films.follow(place)}
      {...link}
      data={{
        ...data,
        title: gallery?.title || data.title,
        displayTitle: data.displayTitle || data.title,
        // The list shows it; players count it in other ways.
        duration: undefined,
        additionalGaData: gallery?.additionalGaData || undefined,
      }}
      isPlayed={films.isPlayed[place] === 'ended'}
      suppressRegistry
      slideshow
      fitToParent
      fullScreenMode={isFull}
      embeddedMode={embeddedMode}
      showVideoContent={embeddedMode}
      showVideoTitle={embeddedMode && !isCourse}
      onFullScreen={onFullScreen}
      onClose={props.onClose}
      onShowTranscript={props.onShowTranscript}
      onResolutionSelection={(rendition) => host.onResolutionSelection?.(rendition, place)}
      enableTranscripts
      launchTranscriptsByDefault={isCourse ? 'English' : 'none'}
      useCredentials={host.useCredentials}
      preload={host.preload}
      enableThumbnailInProgressBar={host.enableThumbnailInProgressBar}
      enableAutoReplayFeature={host.enableAutoReplayFeature}
      analyticsEventData={host.analyticsEventData}
      additionalGaData={host.additionalGaData}
      {...(isStreaming && {
        multiLangOptions: host.multiLangOptions,
        defaultLocale: host.defaultLocale,
        selectedLangCode: host.selectedLangCode,
        onMultiLangOptionsSelect: host.updateLocale,
        enableNativeTextTracks: host.enableNativeTextTracks,
        enableTranscriptSegregation: host.enableTranscriptSegregation,
        enableTranscriptDownload: host.enableTranscriptDownload,
      })}
      {...(kind.hasSidePanel && host.skin === 'skin1' && { skin: 'skin1' })}
    >
      {children}
    </Player>
  );
}
