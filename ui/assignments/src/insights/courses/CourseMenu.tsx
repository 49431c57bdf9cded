import Button from '@mui/material/Button';
import IconButton from '@mui/material/IconButton';
import Menu from '@mui/material/Menu';
import MenuItem from '@mui/material/MenuItem';
import { type MouseEvent, useState } from 'react';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { useLibraryText } from '../../foundation/texts/LibraryTexts.tsx';
import { type CourseRecord, type HeaderCallback, withoutGaps } from './courseRecords.ts';
import { type CourseClasses, useCourseStyles } from './courseStyles.ts';

interface CourseMenuProps {
  course: CourseRecord;
  /** Shows the button as "settings" with a text, in place of three dots. */
  isSettings?: boolean;
  callback?: HeaderCallback;
  classes?: CourseClasses;
}

/** What can be done with a course besides. */
export function CourseMenu({ course, isSettings = false, callback, classes: own }: CourseMenuProps) {
  const { classes, cx } = useCourseStyles(undefined, { props: { classes: own } });
  const text = useLibraryText();
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const entries = withoutGaps(course.courseMenu);
  const isOpen = anchor !== null;
  const trigger = {
    'aria-haspopup': 'menu',
    'aria-expanded': isOpen,
    onClick: (event: MouseEvent<HTMLElement>) => {
      setAnchor(event.currentTarget);
      callback?.handleMenuOpenChange?.();
    },
  } as const;
  const label = isSettings ? course.textInfo?.settingsLabel : undefined;

  return (
    <>
      {isSettings ? (
        <Button
          {...trigger}
          className={cx(classes.textButton, isOpen && classes.activeButton)}
          startIcon={<LibraryIcon name="SettingsIcon" size={20} />}
          aria-label={label || text('options')}
        >
          {label}
        </Button>
      ) : (
        <IconButton
          {...trigger}
          className={cx(classes.iconButton, isOpen && classes.activeButton)}
          aria-label={text('options')}
        >
          <LibraryIcon name="ThreeDotMenuIcon" />
        </IconButton>
      )}
      {entries.length > 0 && (
        <Menu
          open={isOpen}
          anchorEl={anchor}
          onClose={() => setAnchor(null)}
          anchorOrigin={{ vertical: 'bottom', horizontal: 'right' }}
          transformOrigin={{ vertical: 'top', horizontal: 'right' }}
          slotProps={{ list: { 'aria-label': label || text('options') } }}
        >
          {entries.map((entry, position) => (
            <MenuItem
              key={position}
              className={cx(entry.divider && classes.dividedEntry)}
              onClick={() => {
                setAnchor(null);
                entry.callback?.(entry);
              }}
            >
              {entry.label}
            </MenuItem>
          ))}
        </Menu>
      )}
    </>
  );
}
