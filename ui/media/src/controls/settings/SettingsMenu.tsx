import { type ReactNode, useState } from 'react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import { joinClasses } from '../place/themes.ts';
import { FilmMenu } from './FilmMenu.tsx';
import type { SettingRow } from './filmSettings.ts';
import { MenuRow } from './MenuRow.tsx';
import { SettingsItemList } from './SettingsItemList.tsx';
import { SettingsMenuHeader } from './SettingsMenuHeader.tsx';

import css from './settings.module.css';

export interface SettingsPanel {
  id: string;
  title: string;
  rows: readonly SettingRow[];
  /** Entries above the choices. */
  children?: ReactNode;
}

interface SettingsMenuProps {
  /** In the order of the main list. */
  panels: readonly SettingsPanel[];
  onVideoSettingsClose: () => void;
  clickAwaySettings: (event: Event) => void;
}

/** A column at the edge of the player: a list of settings, and in its place the choices of one. */
export function SettingsMenu({ panels, onVideoSettingsClose, clickAwaySettings }: SettingsMenuProps) {
  const text = useMediaText();
  const [selectedMenu, changeMenu] = useState('main');
  const panel = panels.find(({ id }) => id === selectedMenu);
  const back = panel && (() => changeMenu('main'));
  const title = panel?.title ?? text('Settings');
  return (
    <FilmMenu
      label={text('Settings')}
      look="dark"
      className={css.column}
      isDimmed
      shown={selectedMenu}
      onBack={back}
      onClose={onVideoSettingsClose}
      onClickAway={clickAwaySettings}
    >
      <div
        key={selectedMenu}
        className={joinClasses(css.panel, 'settings-menu-container', panel && 'settings-animation-right')}
      >
        <SettingsMenuHeader title={title} onBack={back} onClose={onVideoSettingsClose} />
        <SettingsItemList label={title} rows={panel?.rows}>
          {panel
            ? panel.children
            : panels.map((one) => (
                <MenuRow key={one.id} label={one.title} onPress={() => changeMenu(one.id)} />
              ))}
        </SettingsItemList>
      </div>
    </FilmMenu>
  );
}
