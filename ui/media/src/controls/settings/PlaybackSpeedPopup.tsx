import { useMediaLabel, useMediaText } from '../../core/MediaTexts.tsx';
import { joinClasses } from '../place/themes.ts';
import { playbackRates } from '../rates/playbackRates.table.ts';
import { FilmMenu } from './FilmMenu.tsx';
import { findSetting } from './filmSettings.ts';
import { SettingsItemList } from './SettingsItemList.tsx';
import { SettingsMenuHeader } from './SettingsMenuHeader.tsx';

import css from './settings.module.css';

interface PlaybackSpeedPopupProps {
  currentPlaybackRate: number;
  onPlaybackRate: (rate: number) => void;
  enable25stepSpeedOption?: boolean;
  isDimmed?: boolean;
  fullScreenMode?: boolean;
  onSpeedClose: () => void;
  clickAwaySettings: (event: Event) => void;
}

/** A card with the speeds alone, which the button that shows the speed opens. */
export function PlaybackSpeedPopup(props: PlaybackSpeedPopupProps) {
  const { enable25stepSpeedOption, fullScreenMode, isDimmed, onSpeedClose } = props;
  const text = useMediaText();
  const label = useMediaLabel();
  const title = text('PlaybackSpeed');
  const rates = enable25stepSpeedOption ? playbackRates.film25Step : playbackRates.newAudio;
  const speed = findSetting('speed', { ...props, playbackRates: rates }, { text, label });
  return (
    <FilmMenu
      label={title}
      look="light"
      className={joinClasses(
        css.card,
        'speedSettings',
        'speedCC',
        (fullScreenMode || !enable25stepSpeedOption) && 'speedListFull',
      )}
      isDimmed={isDimmed}
      onClose={onSpeedClose}
      onClickAway={props.clickAwaySettings}
    >
      <SettingsMenuHeader title={title} onClose={onSpeedClose} />
      <SettingsItemList label={title} rows={speed?.rows} />
    </FilmMenu>
  );
}
