import type { VideoViewProps } from '../core/videoViewProps.ts';
import { useText } from '../texts/index.ts';

import css from './FilmFailure.module.css';

/** Stands over a film that can't be loaded. */
export function FilmFailure({ hasFailed, retry }: Pick<VideoViewProps, 'hasFailed' | 'retry'>) {
  const say = useText();
  if (!hasFailed) return null;
  return (
    <div className={css.failure} role="alert">
      <p>{say('filmFailed')}</p>
      <button type="button" onClick={retry}>
        {say('tryAgain')}
      </button>
    </div>
  );
}
