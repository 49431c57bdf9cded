import Badge from '@mui/material/Badge';
import Button from '@mui/material/Button';
import IconButton from '@mui/material/IconButton';
import { Fragment, type MouseEvent, type ReactNode } from 'react';
import { makeStyles } from 'tss-react/mui';

import { TextTooltip } from '../blocks/tooltips.tsx';
import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { rem, tokens } from '../styles/tokens.ts';

export interface HeaderAction {
  /** "custom" places the host's own `element`. */
  type?: string;
  element?: ReactNode;
  callback?: (action: HeaderAction, event?: MouseEvent) => void;
  iconName?: string;
  text?: string;
  /** The next three are for an action that is only an icon. */
  tooltip?: string;
  badgeCount?: number;
  disabled?: boolean;
}

const useStyles = makeStyles({ name: 'HeaderActions' })({
  iconButton: { color: tokens.navyColor },
  withBadge: { padding: 12, border: `1px solid ${tokens.cardBorderColor}` },
  badge: {
    background: tokens.badgeBgColor,
    color: tokens.whiteFont,
    fontSize: tokens.fontSize12,
    fontWeight: 600,
  },
  textButton: { minHeight: rem(40), color: tokens.navyColor, textTransform: 'none' },
});

/** The actions of a card's header, each drawn by what its record has. */
export function HeaderActions({ actions }: { actions: readonly HeaderAction[] }) {
  const { classes, cx } = useStyles();
  const draw = (action: HeaderAction) => {
    const { callback, iconName, text, tooltip, badgeCount = 0 } = action;
    if (action.type === 'custom' && action.element) return action.element;
    if (!callback) return null;
    if (!iconName || text) {
      const icon = iconName && <LibraryIcon name={iconName} size={16} />;
      return (
        <Button className={classes.textButton} startIcon={icon} onClick={() => callback(action)}>
          {text}
        </Button>
      );
    }
    return (
      <TextTooltip tooltip={tooltip} placement="top">
        <Badge badgeContent={badgeCount} classes={{ badge: classes.badge }}>
          <IconButton
            aria-label={tooltip}
            disabled={action.disabled}
            className={cx(classes.iconButton, badgeCount > 0 && classes.withBadge)}
            onClick={(event) => callback(action, event)}
          >
            <LibraryIcon name={iconName} size={16} />
          </IconButton>
        </Badge>
      </TextTooltip>
    );
  };
  return actions.map((action, position) => <Fragment key={position}>{draw(action)}</Fragment>);
}
