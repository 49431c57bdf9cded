import type { ReactNode } from 'react';

import { joinClasses } from '../controls/place/themes.ts';
import { getScopeClass } from '../core/build.ts';
import type { FilmGalleryProps, GalleryKind } from './galleryProps.ts';
import type { Gallery } from './useGallery.ts';
import { VideoGalleryPlaylist } from './VideoGalleryPlaylist.tsx';

import css from './playlist.module.css';

interface InlineGalleryProps {
  host: FilmGalleryProps;
  kind: GalleryKind;
  films: Gallery;
  /** The film that is shown. */
  children: ReactNode;
}

/** A gallery in the text of a page: its films beside the one that is shown, or below it where there is no room. */
export function InlineGallery({ host, kind, films, children }: InlineGalleryProps) {
  const { uiMode, data } = host;
  return (
    <div className={joinClasses(css.room, getScopeClass())}>
      <div
        className={joinClasses(
          css.inline,
          'gallery-inline',
          uiMode === 'COURSE_PLAYER' && 'video-gallery__inline__course_player',
        )}
      >
        <div className={`${css.player} player-panel`}>{children}</div>
        <div className={`${css.panel} playlist-panel`}>
          <div className={`${css.content} content-panel`}>
            <VideoGalleryPlaylist
              index={films.index}
              gallery={data?.gallery ?? []}
              isPlayed={films.isPlayed}
              videoStatus={films.progress}
              uiMode={uiMode}
              displayTitle={data?.displayTitle || data?.title}
              skin={kind.isStreaming ? 'skin0' : 'classic'}
              onSelectedTab={films.select}
            />
          </div>
        </div>
      </div>
    </div>
  );
}
