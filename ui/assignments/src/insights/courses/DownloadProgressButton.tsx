import ButtonBase from '@mui/material/ButtonBase';
import CircularProgress from '@mui/material/CircularProgress';
import type { CSSProperties, MouseEvent } from 'react';
import { makeStyles } from 'tss-react/mui';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { commonStyleHelpers } from '../../foundation/styles/commonStyleHelpers.ts';
import { tokens } from '../../foundation/styles/tokens.ts';
import { useLibraryText } from '../../foundation/texts/LibraryTexts.tsx';
import { describeDownload } from './downloadDisplay.ts';

interface DownloadProgressButtonProps {
  backgroundImage?: string;
  /** Per cent. */
  progress?: number;
  /** "EXTRACTING" and "COMPLETED" are known. */
  downloadStatus?: string;
  onClick?: (event: MouseEvent) => void;
  onCancelClick?: () => void;
  /** Draws the ring or the icon alone. */
  iconOnly?: boolean;
  styles?: CSSProperties;
  classes?: { root?: string };
}

const RING = 48;

const useStyles = makeStyles({ name: 'DownloadProgressButton' })({
  root: {
    ...commonStyleHelpers().focusVisible,
    display: 'flex',
    flexDirection: 'column',
    gap: 8,
    width: '100%',
    height: '100%',
    padding: 8,
    borderRadius: 8,
    color: '#ffffff',
    fontFamily: 'inherit',
    fontSize: tokens.fontSize14,
    textAlign: 'center',
  },
  disc: {
    position: 'relative',
    display: 'grid',
    placeItems: 'center',
    flex: 'none',
    width: RING,
    height: RING,
    borderRadius: '50%',
    background: '#ffffff',
    color: '#171717',
    fontSize: 12,
    fontWeight: tokens.fontWeight600,
  },
  ring: { position: 'absolute', inset: 0, color: '#512eab' },
});

/** A book's cover that gets the book, shows how far that is, and stops it. */
export function DownloadProgressButton(props: DownloadProgressButtonProps) {
  const { backgroundImage, onClick, onCancelClick, iconOnly = false, styles, classes: own } = props;
  const { classes } = useStyles(undefined, { props: { classes: own } });
  const say = useLibraryText();
  const { shown, isDownloading, text } = describeDownload(props.progress, props.downloadStatus);
  const sign = (
    <span className={classes.disc}>
      {shown === null ? (
        <LibraryIcon name="DownloadIcon" size={24} />
      ) : (
        <>
          <CircularProgress
            variant="determinate"
            className={classes.ring}
            size={RING}
            // Measured in a drawing of 44.
            thickness={(4 * 44) / RING}
            value={shown}
            aria-hidden
          />
          {shown} %
        </>
      )}
    </span>
  );
  if (iconOnly) return sign;

  const handleClick = (event: MouseEvent) => {
    if (!isDownloading) {
      onClick?.(event);
      return;
    }
    event.preventDefault();
    event.stopPropagation();
    // The second half of a double click must not cancel what the first half began.
    if (event.detail <= 1) onCancelClick?.();
  };
  const shade = 'rgba(2, 9, 23, 0.80)';
  const picture = backgroundImage ? `url("${CSS.escape(backgroundImage)}") center / cover no-repeat, ` : '';
  return (
    <ButtonBase
      className={classes.root}
      data-downloading={shown !== null}
      style={{ background: `linear-gradient(${shade}, ${shade}), ${picture}#d1d1d1`, ...styles }}
      onClick={handleClick}
    >
      {sign}
      <span>{say(text)}</span>
    </ButtonBase>
  );
}
