import Badge from '@mui/material/Badge';
import Button from '@mui/material/Button';
import IconButton from '@mui/material/IconButton';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import type { CourseAction } from './courseRecords.ts';
import type { useCourseStyles } from './courseStyles.ts';

interface ActionButtonProps {
  action: CourseAction;
  classes: ReturnType<typeof useCourseStyles>['classes'];
}

/** A button that hands over its own record; its icon leads a text and never stands alone. */
export function RecordButton({ action, classes }: ActionButtonProps) {
  const { iconName, text, callback } = action;
  if (!callback) return null;
  return (
    <Button
      className={classes.textButton}
      startIcon={iconName && text ? <LibraryIcon name={iconName} size={20} /> : undefined}
      onClick={() => callback(action)}
    >
      {text}
    </Button>
  );
}

/** A button that hands over the click: a text with a frame, or an icon. */
export function ClickButton({ action, classes }: ActionButtonProps) {
  const { type, text, iconName, icon, showHotspot, callback } = action;
  if (!callback) return null;
  if (type === 'button' && text) {
    return (
      <Button className={classes.secondaryButton} onClick={callback}>
        {text}
      </Button>
    );
  }
  if (type !== 'icon' || (!iconName && !icon)) return null;
  return (
    <IconButton className={classes.iconButton} aria-label={text} onClick={callback}>
      <Badge variant="dot" invisible={!showHotspot} className={classes.hotspot}>
        {iconName ? <LibraryIcon name={iconName} /> : icon}
      </Badge>
    </IconButton>
  );
}
