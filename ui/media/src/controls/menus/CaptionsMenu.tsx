import { useMediaText } from '../../core/MediaTexts.tsx';
import { joinClasses } from '../place/themes.ts';
import { type Choice, ChoiceMenu } from './ChoiceMenu.tsx';

export interface CaptionsMenuProps<Option extends Choice = Choice> {
  captionOptions: readonly Option[];
  onCaptionLanguageChange: (option: Option) => void;
  /** Title of the current entry, or none. */
  captionLanguage: string | null;
  anchorEl: Element | null;
  open: boolean;
  zIndex?: number;
  /** Player type. */
  type?: string;
  applyThemeClasses?: string;
  /** Closes the menu when Tab leads out of it. */
  handleCaptionClose?: () => void;
  /** Closes the menu and gives the focus back. */
  onEscape?: () => void;
}

const standardClasses = {
  list: 'captions',
  item: 'captions__list-item',
  icon: 'captions__list-item__icon',
};
const newPlayerClasses = {
  list: 'new-audio-captions',
  item: 'new-audio-captions__list-item',
  icon: 'new-audio-captions__list-item__icon',
};

export function CaptionsMenu<Option extends Choice>(props: CaptionsMenuProps<Option>) {
  const { captionOptions, captionLanguage, type, applyThemeClasses } = props;
  const text = useMediaText();
  return (
    <ChoiceMenu
      options={captionOptions}
      selected={captionLanguage ?? text('None')}
      onChoose={props.onCaptionLanguageChange}
      anchorEl={props.anchorEl}
      open={props.open}
      zIndex={props.zIndex}
      label={text('Captions')}
      classes={{
        popper: joinClasses('captions__popper', applyThemeClasses),
        ...(type === 'newAudioPlayer' ? newPlayerClasses : standardClasses),
        ...(type === 'driskAudioPlayer' && { list: 'captions drisk-audio-captions' }),
      }}
      onLeave={props.handleCaptionClose}
      onEscape={props.onEscape}
    />
  );
}
