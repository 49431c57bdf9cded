import { Minus } from 'lucide-react';
import type { ComponentProps } from 'react';

import { SwitchCheckIcon } from '../icons/SwitchCheckIcon.tsx';

import styles from './MenuSwitch.module.css';

/** A switch that tells by its marks too whether it is on. */
export function MenuSwitch(attributes: ComponentProps<'input'>) {
  return (
    <span className={styles.track}>
      <input {...attributes} type="checkbox" role="switch" aria-checked={attributes.checked ?? false} />
      <span className={styles.knob}>{attributes.checked ? <SwitchCheckIcon /> : <Minus size={10} />}</span>
    </span>
  );
}
