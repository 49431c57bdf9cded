import { useText } from '../texts/index.ts';

import css from './FilmFailure.module.css';

interface FilmFailureProps {
  hasFailed: boolean;
  retry: () => void;
  /** It is one of the video site. */
  isOnWeb?: boolean;
}

/** Stands over a film that can't be loaded. */
export function FilmFailure({ hasFailed, retry, isOnWeb }: FilmFailureProps) {
  const say = useText();
  if (!hasFailed) return null;
  return (
    <div className={css.failure} role="alert">
      <p>{say(isOnWeb ? 'siteNotReached' : 'filmFailed')}</p>
      <button type="button" onClick={retry}>
        {say('tryAgain')}
      </button>
    </div>
  );
}
