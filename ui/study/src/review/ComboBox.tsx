import Autocomplete, { type AutocompleteProps } from '@mui/material/Autocomplete';
import TextField from '@mui/material/TextField';
import { ChevronDown } from 'lucide-react';
import type { CSSProperties } from 'react';

import { useText } from '../plan/texts/index.ts';

import css from './review.module.css';

type ComboBoxProps<Option, Multiple extends boolean> = Omit<
  AutocompleteProps<Option, Multiple, true, false>,
  'renderInput'
> & {
  /** Read out as the field's name. */
  label: string;
  /** On its frame, rather than to be read out alone. */
  isLabelShown?: boolean;
  placeholder?: string;
  required?: boolean;
  /** Something is still missing here. */
  withError?: boolean;
  /** Styles of the popup. */
  styles?: CSSProperties;
};

/** A field that finds an entry of a list by what is typed. A choice can be replaced, not emptied. */
export function ComboBox<Option, Multiple extends boolean = false>({
  label,
  isLabelShown = false,
  placeholder,
  required = false,
  withError = false,
  styles,
  ...props
}: ComboBoxProps<Option, Multiple>) {
  const say = useText();
  return (
    <Autocomplete
      disableClearable
      autoHighlight
      noOptionsText={say('No-options')}
      openText={say('Open')}
      closeText={say('Close')}
      popupIcon={<ChevronDown />}
      slotProps={{ paper: { style: styles }, listbox: { className: css.options } }}
      {...props}
      className={css.comboBox}
      renderInput={({ slotProps, ...params }) => (
        <TextField
          {...params}
          label={isLabelShown ? label : undefined}
          placeholder={placeholder}
          error={withError}
          slotProps={{
            ...slotProps,
            inputLabel: { ...slotProps.inputLabel, shrink: isLabelShown },
            htmlInput: { ...slotProps.htmlInput, 'aria-label': label, required },
          }}
        />
      )}
    />
  );
}
