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
  classes?: CaptionsClasses;
  applyThemeClasses?: string;
  /** Closes the menu when Tab leads out of it. */
  handleCaptionClose?: () => void;
  /** Closes the menu and gives the focus back. */
  onEscape?: () => void;
}

/** Given classes of the list's parts. */
export interface CaptionsClasses {
  list: string;
  item: string;
  icon: string;
}

export const standardCaptions: CaptionsClasses = {
  list: 'captions',
  item: 'captions__list-item',
  icon: 'captions__list-item__icon',
};

export function CaptionsMenu<Option extends Choice>(props: CaptionsMenuProps<Option>) {
  const { captionOptions, captionLanguage, classes = standardCaptions, applyThemeClasses } = props;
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
        ...classes,
      }}
      onLeave={props.handleCaptionClose}
      onEscape={props.onEscape}
    />
  );
}
