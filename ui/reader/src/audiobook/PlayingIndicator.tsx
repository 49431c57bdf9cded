import { useText } from './texts/index.ts';

import css from './PlayingIndicator.module.css';

/** Marks what is being heard. */
export function PlayingIndicator() {
  const label = useText()('nowPlaying');
  return (
    <span title={label} className={css.box}>
      <span className="sr-only">{label}</span>
      {[0, 1, 2].map((bar) => (
        <span key={bar} className={`${css.bar} playStripe`} />
      ))}
    </span>
  );
}
