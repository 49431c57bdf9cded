import { Utilities } from '@velmora/framework/utilities';

import { joinClasses } from '../controls/place/themes.ts';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';
import { CurrentTime, TotalTime } from './BarTime.tsx';
import { FilmSeekBar } from './FilmSeekBar.tsx';

import css from './MiniPlayerTitleBar.module.css';

/** Stands under the small copy of a film: where it is, and what it is called. */
export function MiniPlayerTitleBar({ view }: { view: VideoViewProps }) {
  const { title, displayTitle, video, skin, isPlaying, showControlPanel } = view;
  const name = displayTitle || title;
  // A title may bring a heading of its own.
  const Heading = typeof name === 'string' && name.includes('<h') ? 'span' : 'h6';
  return (
    <div className={joinClasses(css.bar, skin === 'skin1' ? css.dark : css.light)}>
      <div className={joinClasses(skin === 'skin1' && 'mini-player-progressbar-wrapper')}>
        {skin === 'skin1' && (
          <div
            className={joinClasses(
              css.time,
              'current-duration-and-total-duration new-ux-progressbar',
              isPlaying && !showControlPanel && 'hidden',
            )}
          >
            <CurrentTime view={view} />
            <span aria-hidden> / </span>
            <TotalTime view={view} />
          </div>
        )}
        {video && (
          <div className={css.seek}>
            <FilmSeekBar view={view} />
          </div>
        )}
      </div>
      <Heading className={joinClasses(css.title, view.look?.titleClass ?? 'mini-player-title-style-skin1')}>
        {Utilities.textFromContent(name)}
      </Heading>
    </div>
  );
}
