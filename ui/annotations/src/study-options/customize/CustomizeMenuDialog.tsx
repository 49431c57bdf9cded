import Dialog from '@mui/material/Dialog';
import Tooltip from '@mui/material/Tooltip';
import { X } from 'lucide-react';
import type { SyntheticEvent } from 'react';

import { HighlightIcon } from '../icons/HighlightIcon.tsx';
import { TutorIcon } from '../icons/TutorIcon.tsx';
import { useText } from '../texts/index.ts';
import type { ThemeProps } from '../theme/themeProps.table.ts';
import { toThemeStyle } from '../theme/themeStyle.ts';
import {
  type ChildIcons,
  type DialogLabels,
  type HostSwitches,
  STUDY_TOOLS,
  type StudyTool,
  type ToolSwitches,
} from '../tools.table.ts';
import { MenuSwitch } from './MenuSwitch.tsx';
import { useDragging } from './useDragging.ts';

import styles from './CustomizeMenuDialog.module.css';

interface CustomizeMenuDialogProps extends HostSwitches, DialogLabels, ToolSwitches {
  closeCustomMenu: () => void;
  /** Told of every change of a switch, and of every key that is released on it. */
  onCustomMenuChange: (event: SyntheticEvent, menuKey: string) => void;
  childIcons?: ChildIcons;
  themeProps: ThemeProps;
}

const TITLE = 'customize-menu-dialog-title';
const DESCRIPTION = 'customize-menu-dialog-desc';

/** Lets the user choose what the menu of a selection offers. */
export function CustomizeMenuDialog(props: CustomizeMenuDialogProps) {
  const { closeCustomMenu, onCustomMenuChange, childIcons = {}, themeProps } = props;
  const say = useText();
  const header = useDragging();
  const tools: StudyTool[] = Object.values(STUDY_TOOLS);
  return (
    <Dialog
      open
      id="customizeMenuDialog"
      hideBackdrop
      onClose={closeCustomMenu}
      aria-labelledby={TITLE}
      aria-describedby={DESCRIPTION}
      slotProps={{
        paper: {
          className: `custom-menu-list-popup ${styles.customMenuDialog}`,
          style: toThemeStyle(themeProps),
        },
      }}
    >
      <div className={styles.customizeHeaderDiv} {...header}>
        <h2 id={TITLE} className={styles.customizeHeader}>
          {say('customizeMenu')}
        </h2>
        <Tooltip title={say('close')}>
          <button
            type="button"
            aria-label={say('close')}
            className={styles.customizeMenuCloseBtn}
            onClick={closeCustomMenu}
          >
            {childIcons.closeIcon ?? <X size={20} aria-hidden />}
          </button>
        </Tooltip>
      </div>
      <p id={DESCRIPTION} className={styles.customizeSubHeader}>
        {say('customizeSubMenu')}
      </p>
      <ul aria-labelledby={DESCRIPTION} className={styles.customList}>
        {tools
          .filter(({ hostSwitch }) => props[hostSwitch])
          .map(({ menuKey, switchName, userSwitch, dialogText, dialogLabel, childIcon, Icon }) => {
            const label = props[dialogLabel] ?? say(dialogText);
            const report = (event: SyntheticEvent) => onCustomMenuChange(event, menuKey);
            return (
              <li key={menuKey}>
                <label className={styles.customListItem}>
                  <span className={styles.customListItemIcon}>
                    {(childIcon && childIcons[childIcon]) ??
                      (Icon ? <Icon size={18} aria-hidden /> : <OwnIcon {...{ userSwitch, themeProps }} />)}
                  </span>
                  <span className={styles.customListItemText}>{label}</span>
                  <MenuSwitch
                    name={switchName}
                    aria-label={label}
                    checked={props[userSwitch]}
                    onChange={report}
                    onKeyUp={report}
                  />
                </label>
              </li>
            );
          })}
      </ul>
    </Dialog>
  );
}

function OwnIcon({ userSwitch, themeProps }: Pick<StudyTool, 'userSwitch'> & { themeProps: ThemeProps }) {
  const { bgIconColor } = themeProps;
  if (userSwitch === 'isTutorEnabled') return <TutorIcon />;
  return <HighlightIcon color={bgIconColor} lineColor={bgIconColor} />;
}
