import { useText } from '../texts/index.ts';

import css from './player.module.css';

/** Stands where a film will be. */
export function LoadingPlace() {
  return <output aria-label={useText()('Loading')} className={css.loading} />;
}
