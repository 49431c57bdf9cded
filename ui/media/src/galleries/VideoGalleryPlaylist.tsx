import { toPageAddress } from '@velmora/framework/connection';
import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';
import { CircleCheck } from 'lucide-react';

import { hideMissing } from '../controls/hideMissing.ts';
import { joinClasses } from '../controls/place/themes.ts';
import { pressable } from '../controls/press.ts';
import type { SeekBarSkin } from '../controls/seekBar/ProgressBarController.tsx';
import { StaticProgressBar } from '../controls/seekBar/StaticProgressBar.tsx';
import { useMediaText } from '../core/MediaTexts.tsx';
import { plainText } from '../core/plainText.ts';
import type { FilmProgress, GalleryListProps } from './filmGallery.ts';
import { formatTime } from './findLabel.ts';
import { GalleryTab } from './GalleryTab.tsx';

import css from './playlist.module.css';

interface VideoGalleryPlaylistProps extends GalleryListProps {
  /** "COURSE_PLAYER" shows how far each film was watched, in place of pictures. */
  uiMode?: string;
  /** By the films' places. */
  videoStatus?: Readonly<Record<number, FilmProgress>>;
  displayTitle?: Content;
  skin?: SeekBarSkin;
}

/** The films of a gallery beside the one that is shown. */
export function VideoGalleryPlaylist(props: VideoGalleryPlaylistProps) {
  const { index, gallery, isPlayed, uiMode, videoStatus = {}, displayTitle, onSelectedTab, skin } = props;
  const isCourse = uiMode === 'COURSE_PLAYER';
  const select = (place: number) => {
    if (place !== index) onSelectedTab(place, isPlayed?.[place]);
  };
  return (
    <div className={joinClasses('video-playlist', isCourse && 'course-player-mode-playlist')}>
      {plainText(displayTitle) && (
        <div className={`${css.heading} video-playlist-item-wrapper playlist-title`}>
          <h6>{Utilities.textFromContent(displayTitle)}</h6>
        </div>
      )}
      {gallery.map((film, place) => (
        // The button in it is there for the keys.
        <div
          key={place}
          className={joinClasses(
            css.row,
            'video-playlist-item-wrapper',
            place === 0 && 'start',
            `item_${place}`,
            place === index && `${css.active} active`,
          )}
          {...pressable(() => select(place))}
        >
          {!isCourse && film.thumbnail?.src && (
            <div className={`${css.thumbnail} video-playlist-item-thumbnail-wrapper`}>
              <div className="highlighter" />
              <img
                className="video-playlist-item-thumbnail"
                src={toPageAddress(film.thumbnail.src)}
                alt=""
                data-index={place}
                onError={hideMissing}
              />
            </div>
          )}
          <div className={`${css.words} video-playlist-item-title-wrapper`}>
            <GalleryTab
              film={film}
              index={place}
              isCurrent={place === index}
              className={css.name}
              onClick={() => select(place)}
            />
            {isCourse && videoStatus[place] && <Progress progress={videoStatus[place]} skin={skin} />}
          </div>
        </div>
      ))}
    </div>
  );
}

interface ProgressProps {
  progress: FilmProgress;
  skin?: SeekBarSkin;
}

function Progress({ progress, skin }: ProgressProps) {
  const text = useMediaText();
  const { currentTime = 0, duration, playStatus } = progress;
  // The last second is told of by its end alone.
  const watched = playStatus === 'ended' ? duration : currentTime;
  return (
    <>
      <div className={css.bar}>
        <StaticProgressBar currentTime={watched ?? 0} duration={duration ?? 0} skin={skin} />
      </div>
      {duration !== undefined && !Number.isNaN(duration) && (
        <div className={`${css.duration} video-playlist-item-duration-timestamp`}>
          {playStatus === 'ended' && (
            <span className="check-icon-wrapper">
              <CircleCheck aria-hidden size={16} />
            </span>
          )}
          <span className="duration-label">
            <span className="sr-only">
              {text('TotalDuration')} {Utilities.secondsTo24ForAlly(duration)}
            </span>
            <span aria-hidden>{formatTime(duration)}</span>
          </span>
        </div>
      )}
    </>
  );
}
