import { moveFocus } from '@velmora/framework/keys';
import { Check } from 'lucide-react';
import { type KeyboardEvent, type MouseEvent, useId, useState } from 'react';

import type { NoteType } from '../../library/index.ts';
import { ColorIcon } from '../icons/ColorIcon.tsx';
import { type TextId, useText } from '../texts/index.ts';
import type { ThemeProps } from '../theme/themeProps.table.ts';
import { toThemeStyle } from '../theme/themeStyle.ts';

import styles from './HighlightColorPicker.module.css';

interface HighlightColorPickerProps {
  /** The one that instructors share notes in comes last. */
  types: readonly NoteType[];
  /** Letter of the applied colour. */
  selected?: string;
  /** A shared note keeps its colour. */
  isToggled?: boolean;
  /** The highlight has a note, which a slip on a colour must not delete. */
  highlightWithNotes?: boolean;
  disableHighlightNote?: boolean;
  onChange: (char: string) => void;
  /** The applied colour was chosen once more. Without it, the highlight stays. */
  onDelete?: () => void;
  themeProps: ThemeProps;
}

export function HighlightColorPicker(props: HighlightColorPickerProps) {
  const { types, selected, highlightWithNotes, disableHighlightNote, onChange, onDelete, themeProps } = props;
  const say = useText();
  const group = useId();
  const [isToggled] = useState(props.isToggled ?? false);
  const [text, setText] = useState(selected);
  const [announcement, setAnnouncement] = useState('');
  const checked = selected ?? text;
  const canDelete = onDelete !== undefined && !highlightWithNotes;
  const isToggleOn = (index: number) => (index === types.length - 1) === isToggled;

  /** A click comes before the change that it may bring: the applied colour is still the former one. */
  const handleSelectedHighlightClick = ({ currentTarget, detail }: MouseEvent<HTMLInputElement>) => {
    // The second half of a double click must not delete what the first half has made.
    if (canDelete && currentTarget.value === text && detail < 2) onDelete();
  };
  /** The space bar clicks a colour that is chosen, but not one that is chosen already. */
  const handleKeyDown = (event: KeyboardEvent<HTMLInputElement>) => {
    const { key, repeat, currentTarget } = event;
    // The browser would apply each colour on the way.
    const colors = currentTarget.closest('[role]')!.querySelectorAll('input');
    if (moveFocus(event, { arrows: 'both', isRound: true }, [...colors])) return;
    if (key === 'Enter' && !currentTarget.checked) currentTarget.click();
    if (!canDelete || repeat || !currentTarget.checked) return;
    if (key !== ' ' && key !== 'Delete') return;
    event.preventDefault();
    onDelete();
  };
  const apply = ({ char, colorName }: NoteType) => {
    setAnnouncement(`${say(nameOf(colorName))} ${say('applied')}`);
    setText(char);
    onChange(char);
  };

  return (
    <div
      role="radiogroup"
      aria-label={say('highlightColors')}
      className="contentSelectorRadioGroup contentSelectorIconGrp"
      style={toThemeStyle(themeProps)}
    >
      {types
        .filter((_type, index) => isToggleOn(index))
        .map((type) => {
          const isApplied = type.char === checked;
          const title = isApplied && canDelete ? say('deleteHighlight') : undefined;
          return (
            <label key={type.id} className={styles.btnRadio} title={title}>
              <input
                type="radio"
                name={`annotationType${group}`}
                aria-label={say(nameOf(type.colorName))}
                title={title}
                value={type.char}
                checked={isApplied}
                disabled={disableHighlightNote}
                onClick={handleSelectedHighlightClick}
                onKeyDown={handleKeyDown}
                onChange={() => apply(type)}
              />
              <ColorIcon type={type} themeProps={themeProps} />
              {isApplied && <Check className={styles.highlightTickmark} size={16} aria-hidden />}
            </label>
          );
        })}
      <output className="highlightHelperText">{announcement}</output>
    </div>
  );
}

function nameOf(colorName: string): TextId {
  return `${colorName}Highlight` as TextId;
}
