/*
 * Adapts the general choice menu to transcripts by supplying its label, its class names and the
 * selected title.
 */
import { type Choice, ChoiceMenu } from '../../controls/menus/ChoiceMenu.tsx';
import { joinClasses } from '../../controls/place/themes.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';

export interface DriskTranscriptMenuProps {
  /** "None" comes first. */
  transcriptOptions: readonly Choice[];
  selectedTranscript?: string;
  openTranscript: (title: string) => void;
  anchorEl: Element | null;
  open: boolean;
  handleTranscriptClose: () => void;
  onEscape: () => void;
  zIndex?: number;
  applyThemeClasses?: string;
}

/**
 * With nothing selected, the translated "None" is marked. That works only while the first option's
 * title comes from the same text key, as it does in the player view. The chosen option is reduced
 * to its title before openTranscript is called.
 */
export function DriskTranscriptMenu(props: DriskTranscriptMenuProps) {
  const text = useMediaText();
  return (
    <ChoiceMenu
      options={props.transcriptOptions}
      selected={props.selectedTranscript ?? text('None')}
      onChoose={({ title }) => props.openTranscript(title)}
      anchorEl={props.anchorEl}
      open={props.open}
      zIndex={props.zIndex}
      label={text('Transcript')}
      classes={{
        popper: joinClasses('transcript__popper', props.applyThemeClasses),
        list: 'drisk-transcript',
        item: 'transcript__list-item',
      }}
      onLeave={props.handleTranscriptClose}
      onEscape={props.onEscape}
    />
  );
}
