import IconButton from '@mui/material/IconButton';

import { TextTooltip } from '../../foundation/blocks/tooltips.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { useItemStyles } from './itemStyles.ts';
import { stopPress } from './stopPress.ts';

interface ItemButtonProps {
  iconName: string;
  label: string;
  onPress?: () => void;
  /** Shows the name when it is pointed at. */
  hasTooltip?: boolean;
  className?: string;
  size?: number;
}

/** A small button in a row, whose press is none on the row. */
export function ItemButton({ iconName, label, onPress, hasTooltip, className, size = 18 }: ItemButtonProps) {
  const { classes, cx } = useItemStyles();
  return (
    <TextTooltip tooltip={label} showTooltip={hasTooltip ?? false}>
      <IconButton
        type="button"
        className={cx(classes.iconButton, className)}
        aria-label={label}
        onClick={stopPress(onPress)}
      >
        <LibraryIcon name={iconName} size={size} />
      </IconButton>
    </TextTooltip>
  );
}
