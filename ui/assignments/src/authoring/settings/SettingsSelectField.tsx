import Select from '@mui/material/Select';
import { useId } from 'react';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { useFieldStyles } from '../fields/fieldStyles.ts';
import {
  buildSettingsMenuProps,
  renderSettingsMenuItem,
  type SettingsOption,
  type SettingsSelectConfig,
  useSelectStyles,
} from './settingsMenu.tsx';

interface SettingsSelectFieldProps {
  label?: string;
  value?: string;
  options?: readonly SettingsOption[];
  disabled?: boolean;
  className?: string;
  config?: SettingsSelectConfig;
  onChange?: ((value: string) => void) | null;
}

export function SettingsSelectField(props: SettingsSelectFieldProps) {
  const { label = '', value = '', options = [], disabled = false, className = '', config = {} } = props;
  const { classes: field, cx } = useFieldStyles();
  const { classes } = useSelectStyles();
  const labelId = useId();
  const chosen = options.find((option) => option.value === value);
  return (
    <div className={cx(field.root, classes.root, className)}>
      {label && (
        <span id={labelId} className={field.label}>
          {label}
        </span>
      )}
      <Select
        displayEmpty
        IconComponent={Caret}
        labelId={label ? labelId : undefined}
        className={classes.select}
        disabled={disabled}
        value={chosen ? value : ''}
        renderValue={() => chosen?.label ?? value}
        onChange={(event) => props.onChange?.(event.target.value)}
        MenuProps={buildSettingsMenuProps(classes.paper)}
      >
        {options.map((option) =>
          renderSettingsMenuItem(option, value, classes, {}, config.showSelectedCheckIcon !== false),
        )}
      </Select>
    </div>
  );
}

function Caret({ className }: { className?: string }) {
  return <LibraryIcon name="DropdownCaretDownIcon" size={16} className={className} />;
}
