import { type ReactNode, useState } from 'react';

import { useText } from '../texts/index.ts';
import { useTimer } from '../useTimer.ts';
import type { SettingRow } from './filmSettings.ts';
import { ChoiceRow } from './MenuRow.tsx';

import film from '../film/film.module.css';
import css from './settings.module.css';

/** The choice is told once the button that was pressed has been. */
const TELLING_DELAY = 500;

interface SettingsItemListProps {
  label: string;
  rows?: readonly SettingRow[];
  /** Entries above the choices, or in place of them. */
  children?: ReactNode;
}

/** The list of a settings menu; its keys are those of the menu around it. */
export function SettingsItemList({ label, rows = [], children }: SettingsItemListProps) {
  const say = useText();
  const [chosen, setChosen] = useState('');
  const timer = useTimer();
  const choose = (row: SettingRow) => {
    row.choose();
    timer.start(TELLING_DELAY, () => setChosen(say('selected', { name: row.label })));
  };
  return (
    <>
      <div role="menu" aria-label={label} className={`${css.list} settings-single-list custom-scroll-bar`}>
        {children}
        {rows.map((row, index) => (
          // Films name versions and tracks as they like, also alike.
          <ChoiceRow key={index} label={row.label} isCurrent={row.isCurrent} onChoose={() => choose(row)} />
        ))}
      </div>
      <span aria-live="assertive" className={film.spoken}>
        {chosen}
      </span>
    </>
  );
}
