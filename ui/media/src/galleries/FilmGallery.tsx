import { Utilities } from '@velmora/framework/utilities';
import { useEffect, useEffectEvent, useState } from 'react';

import { FullView } from '../controls/fullView/FullView.tsx';
import { joinClasses } from '../controls/place/themes.ts';
import { getScopeClass } from '../core/build.ts';
import { plainText } from '../core/plainText.ts';
import { GalleryCard } from './GalleryCard.tsx';
import { GalleryDialog } from './GalleryDialog.tsx';
import { GalleryFilmPlayer } from './GalleryFilmPlayer.tsx';
import type { FilmGalleryProps, GalleryKind } from './galleryProps.ts';
import { GalleryStage } from './GalleryStage.tsx';
import { InlineGallery } from './InlineGallery.tsx';
import { useGallery } from './useGallery.ts';
import { VideoGallerySidePanel } from './VideoGallerySidePanel.tsx';
import { VideoGalleryTabs } from './VideoGalleryTabs.tsx';
import { VideoGalleryThumbnailOverlay } from './VideoGalleryThumbnailOverlay.tsx';

import css from './galleries.module.css';

/** Several films behind one card, or in the page with a list beside them, whatever player they have. */
export function FilmGallery(props: FilmGalleryProps & { kind: GalleryKind }) {
  const { kind, ...host } = props;
  const gallery = host.data?.gallery ?? [];
  const { data, embeddedMode = false, standAloneMode = false, node } = host;
  const films = useGallery(gallery);
  const { isOpen, setIsOpen } = useOpening(props);
  const [isFull, setIsFull] = useState(false);
  const [isTranscriptShown, setIsTranscriptShown] = useState(false);
  const film = gallery[films.index];

  const close = () => {
    films.leave();
    setIsOpen(false);
    setIsTranscriptShown(false);
    host.onClose?.();
  };
  const answerNode = useEffectEvent(() => (isOpen ? close() : setIsOpen(true)));
  useEffect(() => Utilities.attachHandler(node, () => answerNode()), [node]);
  if (!data || !film) return null;

  const player = {
    kind,
    host,
    films,
    film,
    place: films.index,
    isFull,
    onShowTranscript: setIsTranscriptShown,
  };
  if (embeddedMode) {
    return (
      <InlineGallery host={host} kind={kind} films={films}>
        <FullView
          isOpen={isFull}
          onLeave={() => setIsFull(false)}
          enableNativeFullScreen={host.enableNativeFullScreen ?? false}
          className={css.inlineFilm}
        >
          <GalleryStage films={films}>
            <GalleryFilmPlayer {...player} onFullScreen={() => setIsFull(!isFull)} />
          </GalleryStage>
        </FullView>
      </InlineGallery>
    );
  }

  const lists = {
    index: films.index,
    gallery,
    isPlayed: films.isPlayed,
    onSelectedTab: films.select,
  };
  return (
    <div className={joinClasses(getScopeClass(), host.fitPreviewToParent && `${css.fitted} fit-to-parent`)}>
      {!standAloneMode && !node && (
        <GalleryCard
          data={data}
          isFitted={host.fitPreviewToParent}
          contentURN={film.contentURN}
          onOpen={() => setIsOpen(true)}
        />
      )}
      {isOpen && (
        <GalleryDialog
          host={host}
          title={plainText(data.title)}
          isStreaming={kind.isStreaming}
          isTranscriptShown={isTranscriptShown}
          onClose={close}
        >
          <GalleryStage
            films={films}
            className={kind.hasSidePanel ? css.besidePanel : undefined}
            list={
              kind.hasSidePanel ? (
                <VideoGallerySidePanel {...lists} />
              ) : (
                <VideoGalleryThumbnailOverlay
                  {...lists}
                  overlayStatus={!films.isPlaying}
                  isWhole={kind.isStreaming}
                  onClose={close}
                />
              )
            }
          >
            <GalleryFilmPlayer {...player} onClose={close}>
              {(films.isPlaying || kind.hasSidePanel) && (
                <div className="video-gallery">
                  <VideoGalleryTabs
                    index={films.index}
                    items={kind.hasSidePanel ? [] : gallery}
                    onSelectedTab={films.select}
                    onClose={close}
                  />
                </div>
              )}
            </GalleryFilmPlayer>
          </GalleryStage>
        </GalleryDialog>
      )}
    </div>
  );
}

/** Each new set of properties may open a gallery, and none closes it. */
function useOpening(host: FilmGalleryProps) {
  const isWanted = Boolean(host.standAloneMode || host.isOpen) && !host.embeddedMode;
  const [isOpen, setIsOpen] = useState(isWanted);
  const [seen, setSeen] = useState(host);
  if (seen !== host) {
    setSeen(host);
    if (isWanted && !isOpen) setIsOpen(true);
  }
  return { isOpen, setIsOpen };
}
