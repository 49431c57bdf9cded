import type { ReactNode } from 'react';

import type { SettingRow } from './filmSettings.ts';
import { ChoiceRow } from './MenuRow.tsx';

import css from './settings.module.css';

interface SettingsItemListProps {
  label: string;
  rows?: readonly SettingRow[];
  /** Entries above the choices, or in place of them. */
  children?: ReactNode;
}

/** The list of a settings menu; its keys are those of the menu around it. */
export function SettingsItemList({ label, rows = [], children }: SettingsItemListProps) {
  return (
    <div role="menu" aria-label={label} className={`${css.list} settings-single-list custom-scroll-bar`}>
      {children}
      {rows.map((row) => (
        <ChoiceRow key={row.key} label={row.label} isCurrent={row.isCurrent} onChoose={row.choose} />
      ))}
    </div>
  );
}
