import IconButton, { type IconButtonProps } from '@mui/material/IconButton';
import Tooltip from '@mui/material/Tooltip';
import type { LucideIcon } from 'lucide-react';

interface ToolButtonProps extends Omit<IconButtonProps, 'children'> {
  label: string;
  Icon: LucideIcon;
}

/** A button that is known by its icon, and tells its name to those who ask. */
export function ToolButton({ label, Icon, ...button }: ToolButtonProps) {
  return (
    <Tooltip title={button.disabled ? '' : label}>
      <IconButton aria-label={label} {...button}>
        <Icon size="1.25rem" />
      </IconButton>
    </Tooltip>
  );
}
