import ClickAwayListener from '@mui/material/ClickAwayListener';
import IconButton from '@mui/material/IconButton';
import type { InputProps } from '@mui/material/Input';
import Input from '@mui/material/Input';
import { Pencil } from 'lucide-react';
import type { ChangeEvent, FocusEvent, KeyboardEvent, MouseEvent } from 'react';
import { useRef, useState } from 'react';
import { flushSync } from 'react-dom';

import { LinkedText } from './LinkedText.tsx';
import { useCoreMessages } from './useCoreMessages.ts';

type FieldSettings = Omit<InputProps, 'value' | 'onChange' | 'placeholder'> & {
  /** `maxRows` by its older name. */
  rowsMax?: number;
};

const FIELD: FieldSettings = {
  rows: 5,
  rowsMax: 5,
  fullWidth: true,
  disableUnderline: true,
  multiline: true,
  autoFocus: true,
};

export interface NotesEditorProps {
  value?: string;
  /** Always the text field. */
  isEditor?: boolean;
  isDisabled?: boolean;
  /** Whether clicks switch between text and text field. */
  clickAwayChange?: boolean;
  handleChange?: (event: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) => void;
  inputSpec?: FieldSettings;
  classes?: { root?: string; text?: string; input?: string };
}

export function NotesEditor({
  value = '',
  isEditor = false,
  isDisabled = false,
  clickAwayChange = true,
  handleChange,
  inputSpec,
  classes = {},
}: NotesEditorProps) {
  const [showInput, setShowInput] = useState(isEditor);
  const { addNote } = useCoreMessages();
  const openButton = useRef<HTMLButtonElement>(null);
  const isField = (showInput && !isDisabled) || !value || isEditor;
  const canOpen = !isDisabled && clickAwayChange;

  const close = () => {
    if (clickAwayChange) setShowInput(false);
  };
  const closeWhenLeft = ({ currentTarget, relatedTarget }: FocusEvent) => {
    if (relatedTarget && !currentTarget.contains(relatedTarget)) close();
  };
  const openUnlessLink = ({ target }: MouseEvent) => {
    if (canOpen && !(target as Element).closest('a')) setShowInput(true);
  };
  const closeOnEscape = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || !canOpen || !value || isEditor) return;
    // The dialog around the note stays open.
    event.stopPropagation();
    flushSync(close);
    openButton.current?.focus();
  };

  const { rowsMax, ...field } = { ...FIELD, ...inputSpec };
  return (
    <ClickAwayListener onClickAway={close}>
      <div className={['notes-editor', classes.root].filter(Boolean).join(' ')} onBlur={closeWhenLeft}>
        {isField ? (
          <Input
            {...field}
            maxRows={field.rows ? undefined : rowsMax}
            className={['notes-field', classes.input].filter(Boolean).join(' ')}
            value={value}
            placeholder={addNote}
            inputProps={{ 'aria-label': addNote, dir: value && 'auto' }}
            onChange={handleChange}
            // The first letter of an empty note would otherwise close the field that it was typed into.
            onFocus={() => setShowInput(true)}
            onKeyDown={closeOnEscape}
          />
        ) : (
          <>
            <div
              className={['notes-text', classes.text].filter(Boolean).join(' ')}
              role="presentation"
              onClick={openUnlessLink}
            >
              <LinkedText text={value} />
            </div>
            {canOpen && (
              <IconButton
                ref={openButton}
                size="small"
                aria-label={addNote}
                onClick={() => setShowInput(true)}
              >
                <Pencil aria-hidden size="1rem" />
              </IconButton>
            )}
          </>
        )}
      </div>
    </ClickAwayListener>
  );
}
