import { getStaticBaseUrl } from '../../services/addresses.ts';
import { useText } from '../texts/index.ts';

import css from './languages.module.css';

interface ChooseMoreLanguagesProps {
  env: string;
  onClick: () => void;
}

export function ChooseMoreLanguages({ env, onClick }: ChooseMoreLanguagesProps) {
  const say = useText();
  return (
    <div className={css.more}>
      <button
        type="button"
        className={css.pill}
        aria-label={say('Choose-more-Tavolin-languages')}
        onClick={onClick}
      >
        {say('Choose-More')}
      </button>
      <img
        alt={say('tavolin-by-velmora-logo')}
        src={`${getStaticBaseUrl(env)}components/vantrelswidget/tavolinByVelmora-light.png`}
      />
    </div>
  );
}
