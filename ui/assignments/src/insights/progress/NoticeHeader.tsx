import IconButton from '@mui/material/IconButton';
import type { MouseEvent, ReactNode } from 'react';
import { makeStyles } from 'tss-react/mui';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { rem, tokens } from '../../foundation/styles/tokens.ts';
import { useLibraryText } from '../../foundation/texts/LibraryTexts.tsx';

interface NoticeHeaderProps {
  /** "alert", "ok" and "danger" bring an icon of their own. */
  type: string;
  icon?: ReactNode;
  text: string;
  className?: string;
  onClose?: (event: MouseEvent) => void;
}

const useStyles = makeStyles({ name: 'NoticeHeader' })({
  header: {
    display: 'flex',
    alignItems: 'center',
    gap: 12,
    padding: '8px 16px',
    borderRadius: 8,
    background: tokens.quaternary,
    color: tokens.color_text_primary,
    // The colours of states are made for a light ground.
    '&.alert': { background: tokens.accentLightOrange, color: tokens.accentOrange },
    '&.ok': { background: tokens.accentColor, color: tokens.accentGreen },
    '&.danger': { background: tokens.accentLightRed, color: tokens.accentRed },
  },
  icon: { display: 'grid', placeItems: 'center', flex: 'none', width: rem(24), height: rem(24) },
  text: { flex: 1, fontSize: tokens.fontSize14, lineHeight: 1.5 },
  close: { width: 32, height: 32, padding: 4, color: 'inherit' },
});

const WITH_ICON: readonly string[] = ['alert', 'ok', 'danger'];

/** One line above an insight that tells how to take it. */
export function NoticeHeader({ type, icon, text, className, onClose }: NoticeHeaderProps) {
  const { classes, cx } = useStyles();
  const say = useLibraryText();
  const sign = icon ?? (WITH_ICON.includes(type) && <LibraryIcon name="AlertIcon" size={20} />);
  return (
    <div className={cx(classes.header, type, className)}>
      {sign && <span className={classes.icon}>{sign}</span>}
      <span className={classes.text}>{text}</span>
      {onClose && (
        <IconButton className={classes.close} aria-label={say('close')} onClick={onClose}>
          <LibraryIcon name="CloseIcon" size={16} />
        </IconButton>
      )}
    </div>
  );
}
