import IconButton from '@mui/material/IconButton';
import type { MouseEvent } from 'react';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { useSettingsStyles } from './settingsStyles.ts';

interface SettingsSectionHeaderProps {
  title: string;
  showGradebookInfoButton?: boolean;
  onInfoClick?: ((event: MouseEvent) => void) | null;
  infoButtonAriaLabel?: string;
}

export function SettingsSectionHeader(props: SettingsSectionHeaderProps) {
  const { title, showGradebookInfoButton = false, onInfoClick, infoButtonAriaLabel } = props;
  const { classes } = useSettingsStyles();
  return (
    <div className={classes.sectionHeader}>
      <h2 className={classes.sectionTitle}>{title}</h2>
      {showGradebookInfoButton && (
        <IconButton
          type="button"
          className={classes.infoButton}
          aria-label={infoButtonAriaLabel}
          onClick={(event) => onInfoClick?.(event)}
        >
          <LibraryIcon name="InfoIcon" size={16} />
        </IconButton>
      )}
    </div>
  );
}
