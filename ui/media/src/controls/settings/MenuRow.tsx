import { Check, ChevronRight } from 'lucide-react';
import type { ReactNode } from 'react';

import { joinClasses } from '../place/themes.ts';
import { pressable } from '../press.ts';

import css from './settings.module.css';

interface MenuRowProps {
  glyph?: ReactNode;
  label: string;
  /** What is chosen now. */
  value?: string;
  /** Its name for ears, where that says more. */
  spoken?: string;
  /** It opens a list of its own. */
  isWay?: boolean;
  /** The key that leads back from that list closes the menu from here. */
  isLeaving?: boolean;
  className?: string;
  onPress: () => void;
}

/** An entry that leads on, or does something. */
export function MenuRow(props: MenuRowProps) {
  const { glyph, label, value, spoken, isWay = true, isLeaving, className, onPress } = props;
  return (
    <button
      type="button"
      role="menuitem"
      aria-label={spoken}
      {...(isWay && { 'aria-haspopup': true, 'aria-expanded': false })}
      data-leaving={isLeaving || undefined}
      className={joinClasses(css.row, className)}
      {...pressable(onPress)}
    >
      {glyph && <span className={css.glyph}>{glyph}</span>}
      <span className={css.label}>{label}</span>
      {value && <span className={css.value}>{value}</span>}
      {isWay && <ChevronRight aria-hidden size={20} className={css.way} />}
    </button>
  );
}

interface SwitchRowProps {
  id?: string;
  glyph?: ReactNode;
  label: string;
  isOn: boolean;
  /** The switch takes no presses then, the keys still do. */
  isDisabled?: boolean;
  className?: string;
  onSwitch: () => void;
}

export function SwitchRow({ glyph, label, isOn, isDisabled, className, onSwitch, id }: SwitchRowProps) {
  return (
    <button
      id={id}
      type="button"
      role="menuitemcheckbox"
      aria-checked={isOn}
      className={joinClasses(css.row, className)}
      {...pressable((event) => {
        const isByKeys = event.detail === 0;
        const isOnSwitch = (event.target as Element).closest('[data-switch]') !== null;
        if (isByKeys || (isOnSwitch && !isDisabled)) onSwitch();
      })}
    >
      {glyph && <span className={css.glyph}>{glyph}</span>}
      <span className={css.label}>{label}</span>
      <span data-switch className={joinClasses(css.switch, isOn && css.on, isDisabled && css.disabled)} />
    </button>
  );
}

interface ChoiceRowProps {
  label: string;
  isCurrent: boolean;
  onChoose: () => void;
}

export function ChoiceRow({ label, isCurrent, onChoose }: ChoiceRowProps) {
  return (
    <button
      type="button"
      role="menuitemradio"
      aria-checked={isCurrent}
      className={joinClasses(css.row, isCurrent && css.current)}
      {...pressable(onChoose)}
    >
      <span className={css.mark}>{isCurrent && <Check aria-hidden size={18} />}</span>
      <span className={css.label}>{label}</span>
    </button>
  );
}
