import { Utilities } from '@velmora/framework/utilities';

import type { VideoViewProps } from '../core/videoViewProps.ts';
import { PlayerLayout } from '../views/PlayerLayout.tsx';
import { PlainBar } from './PlainBar.tsx';

import css from './PlainView.module.css';

/** Makes films usable until each skin has controls of its own. */
export function PlainView(view: VideoViewProps) {
  const { isPlaying, notYetPlayed, showControlPanel, video } = view;
  const notes = Object.values(view.notations);
  return (
    <PlayerLayout view={view}>
      {notes.length > 0 && (
        <ul className={css.notes}>
          {notes.map(({ id, notation }) => (
            <li key={id}>{Utilities.textFromContent(notation.text)}</li>
          ))}
        </ul>
      )}
      {(showControlPanel || (!isPlaying && !notYetPlayed)) && video && <PlainBar view={view} video={video} />}
    </PlayerLayout>
  );
}
