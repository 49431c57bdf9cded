import ClickAwayListener from '@mui/material/ClickAwayListener';
import Tooltip from '@mui/material/Tooltip';
import { Info } from 'lucide-react';
import type { ReactNode } from 'react';

import type { ThemeProps } from '../theme/themeProps.table.ts';
import { toThemeStyle } from '../theme/themeStyle.ts';

import styles from './StudyOptionsMenu.module.css';

interface InfoButtonProps {
  message: string;
  icon?: ReactNode;
  themeProps: ThemeProps;
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
}

/** Says why an entry is disabled, when it is asked. */
export function InfoButton({ message, icon, themeProps, isOpen, onToggle }: InfoButtonProps) {
  const button = (
    <button
      type="button"
      className={styles.annotationInfoBtn}
      aria-label={`Info icon ${message}`}
      onClick={(event) => {
        event.stopPropagation();
        onToggle(true);
      }}
    >
      {icon ?? <Info size={16} color={themeProps.tooltipIconColor} aria-hidden />}
    </button>
  );
  return (
    <ClickAwayListener onClickAway={() => isOpen && onToggle(false)}>
      <Tooltip
        arrow
        open={isOpen}
        title={message}
        disableFocusListener
        disableHoverListener
        disableTouchListener
        slotProps={{
          tooltip: { className: styles.annTooltip, style: toThemeStyle(themeProps) },
          arrow: { className: styles.annTooltipArrow },
        }}
      >
        {button}
      </Tooltip>
    </ClickAwayListener>
  );
}
