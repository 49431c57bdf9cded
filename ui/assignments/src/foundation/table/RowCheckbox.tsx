import Checkbox from '@mui/material/Checkbox';

import { TextTooltip } from '../blocks/tooltips.tsx';
import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { useTableStyles } from './tableStyles.ts';

interface RowCheckboxProps {
  label: string;
  isChecked: boolean;
  isPartly?: boolean;
  /** Why it can't be used. */
  refusal?: string | null;
  onChange: () => void;
}

/** A box that can't be ticked stays reachable, so that it can say why. */
export function RowCheckbox({ label, isChecked, isPartly = false, refusal, onChange }: RowCheckboxProps) {
  const { classes, cx } = useTableStyles();
  return (
    <TextTooltip tooltip={refusal} placement="right">
      <span>
        <Checkbox
          className={cx(classes.checkbox, Boolean(refusal) && classes.disabled)}
          checked={isChecked}
          indeterminate={isPartly}
          icon={<LibraryIcon name="CheckboxOutlineIcon" />}
          checkedIcon={<LibraryIcon name="CheckboxCheckedIcon" />}
          slotProps={{ input: { 'aria-label': label, 'aria-disabled': refusal ? true : undefined } }}
          onClick={(event) => event.stopPropagation()}
          onChange={() => !refusal && onChange()}
        />
      </span>
    </TextTooltip>
  );
}
