import {
  AudioLines,
  Captions,
  FileText,
  Gauge,
  Globe,
  Languages,
  type LucideIcon,
  RotateCw,
  SlidersHorizontal,
} from 'lucide-react';
import { useEffect, useEffectEvent, useState } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import { FilmMenu } from '../../controls/settings/FilmMenu.tsx';
import { findSetting, type SettingId } from '../../controls/settings/filmSettings.ts';
import { MenuRow, SwitchRow } from '../../controls/settings/MenuRow.tsx';
import { SettingsItemList } from '../../controls/settings/SettingsItemList.tsx';
import { SettingsMenuHeader } from '../../controls/settings/SettingsMenuHeader.tsx';
import { useText } from '../../controls/texts/index.ts';
import { useMediaLabel, useMediaText } from '../../core/MediaTexts.tsx';
import type { MediaMessageId } from '../../core/messages/mediaMessages.ts';
import type { VideoViewProps } from '../../video/core/videoViewProps.ts';
import type { MenuPages } from './menuPage.ts';
import { readSettings } from './readSettings.ts';
import { SettingsPopover } from './SettingsPopover.tsx';
import { useCaptionPages } from './useCaptionPages.tsx';

import css from './Skin1SettingsMenu.module.css';

interface Entry {
  setting: SettingId;
  page: string;
  name: MediaMessageId;
  /** Title of the entry's page, where that isn't the name. */
  title?: MediaMessageId;
  Glyph: LucideIcon;
  className?: string;
  /** Its name says that the value is the chosen one. */
  isSpoken?: boolean;
  /** The key that leads back from its page closes the menu from here. */
  isLeaving?: boolean;
  /** Only the buttons lead out of its page. */
  keepsKeys?: boolean;
}

/** In their order, below the switch that replays the film. */
const ENTRIES: readonly Entry[] = [
  {
    setting: 'transcripts',
    page: 'transcript',
    name: 'Transcript',
    title: 'transcriptLanguage',
    Glyph: FileText,
  },
  {
    setting: 'speed',
    page: 'playbackspeed',
    name: 'PlaybackSpeed',
    Glyph: Gauge,
    className: 'playbackspeed__menu-list-item',
  },
  { setting: 'caption', page: 'subtitleandcc', name: 'captions', Glyph: Captions, isLeaving: true },
  {
    setting: 'audio',
    page: 'audioDescription',
    name: 'audioDescription',
    Glyph: AudioLines,
    isSpoken: true,
  },
  { setting: 'resolution', page: 'quality', name: 'quality', Glyph: SlidersHorizontal, isSpoken: true },
  {
    setting: 'multiLangOptions',
    page: 'playerlanguage',
    name: 'playerLanguage',
    title: 'MultiLangOption',
    Glyph: Globe,
    className: 'setting-menu-player-language',
    keepsKeys: true,
  },
  {
    setting: 'audioLanguages',
    page: 'audiolanguage',
    name: 'audioLanguage',
    title: 'MultiLangOption',
    Glyph: Languages,
    keepsKeys: true,
  },
];

/** A panel above the bar that shows one list at a time: the settings, or the choices of one. */
export function Skin1SettingsMenu({ view }: { view: VideoViewProps }) {
  const text = useMediaText();
  const say = useText();
  const label = useMediaLabel();
  const { isMobile, isPortrait, fullScreenMode } = view;
  const [shown, handleMenuList] = useState('settings');
  const source = readSettings(view);
  const entries = ENTRIES.flatMap((entry) => {
    const setting = findSetting(entry.setting, source, { text, label });
    return setting ? [{ ...entry, ...setting }] : [];
  });
  const captions = findSetting('caption', source, { text, label }) ?? { id: 'caption', rows: [], value: '' };
  const captionPages = useCaptionPages(view, captions, handleMenuList);

  const pages: MenuPages = {
    settings: {
      title: text('settings'),
      children: (
        <>
          {view.enableAutoReplayFeature && (
            <SwitchRow
              id="autoReplay"
              glyph={<RotateCw size={22} />}
              label={text('autoReplay')}
              isOn={view.autoReplay}
              className="setting-menu-auto-replay"
              onSwitch={() => view.handleAutoReplayChange(!view.autoReplay)}
            />
          )}
          {entries.map(({ id, page, name, Glyph, value, className, isSpoken, isLeaving }) => {
            const present =
              id === 'caption' ? undefined : value || (id === 'resolution' ? 'Auto' : undefined);
            return (
              <MenuRow
                key={id}
                glyph={<Glyph size={22} />}
                label={text(name)}
                value={present}
                spoken={
                  isSpoken && present ? say('selected', { name: `${text(name)} ${present}` }) : undefined
                }
                isLeaving={isLeaving}
                className={className}
                onPress={() => handleMenuList(page)}
              />
            );
          })}
        </>
      ),
    },
    ...Object.fromEntries(
      entries.map(({ page, name, title, rows, keepsKeys }) => [
        page,
        { title: text(title ?? name), back: 'settings', rows, keepsKeys },
      ]),
    ),
    ...captionPages,
  };
  // A phone that is turned has another place for it.
  const close = useEffectEvent(() => view.handleVideoSettingsClose());
  const [wasPortrait] = useState(isPortrait);
  useEffect(() => {
    if (isMobile && isPortrait !== wasPortrait) close();
  }, [isMobile, isPortrait, wasPortrait]);

  const page = pages[shown] ?? pages.settings!;
  const back = page.back;
  const onBack = back === undefined ? undefined : () => handleMenuList(back);

  const menu = (
    <FilmMenu
      label={text('settings')}
      look="light"
      className={joinClasses(
        isMobile ? css.phone : css.panel,
        fullScreenMode && css.whole,
        'settings-main-menu-container',
      )}
      shown={shown}
      startsInList
      keepsKeys={page.keepsKeys}
      onBack={onBack}
      onClose={view.handleVideoSettingsClose}
      onClickAway={view.clickAwaySettings}
    >
      <SettingsMenuHeader title={page.title} onBack={onBack} onClose={view.handleVideoSettingsClose} />
      <SettingsItemList key={shown} label={page.title} rows={page.rows}>
        {page.children}
      </SettingsItemList>
    </FilmMenu>
  );
  return isMobile ? <SettingsPopover view={view}>{menu}</SettingsPopover> : menu;
}
