import { useId } from 'react';
import { makeStyles } from 'tss-react/mui';

import { CustomModal } from '../../foundation/cards/CustomModal.tsx';
import { tokens } from '../../foundation/styles/tokens.ts';
import { useText } from '../texts/index.ts';
import { CopyButton } from './CopyButton.tsx';
import { useCopied } from './useCopied.ts';

interface ViewCourseIdModalProps {
  open?: boolean;
  onClose?: () => void;
  courseId?: string;
  textInfo?: { copy?: string; copied?: string; courseLabel?: string };
  /** Told of the id once it is copied. */
  onCopy?: (courseId: string) => void;
}

const useStyles = makeStyles({ name: 'ViewCourseIdModal' })({
  paper: {
    width: 800,
    maxWidth: 'calc(100vw - 32px)',
    minHeight: 0,
    padding: '48px 32px 32px',
    borderRadius: 24,
  },
  row: {
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    fontSize: tokens.fontSize18,
    [tokens['md-sm-maxwidth']]: { flexWrap: 'wrap' },
  },
  texts: { display: 'flex', flexWrap: 'wrap', columnGap: 8, margin: 0, minWidth: 0 },
  label: { fontWeight: tokens.fontWeight600 },
  id: { wordBreak: 'break-all' },
  button: { flex: 'none', [tokens['md-sm-maxwidth']]: { width: '100%' } },
  problem: { color: tokens.swatchDanger, fontSize: tokens.fontSize14 },
});

/** Shows what students join a course with. */
export function ViewCourseIdModal({
  open = false,
  onClose,
  courseId = '',
  textInfo: { copy = 'Copy', copied = 'Copied', courseLabel = 'Course ID:' } = {},
  onCopy,
}: ViewCourseIdModalProps) {
  const { classes } = useStyles();
  const say = useText();
  const labelId = useId();
  const state = useCopied(onCopy);
  return (
    <CustomModal
      open={open}
      onClose={() => onClose?.()}
      classes={{ paper: classes.paper }}
      aria-labelledby={labelId}
    >
      <div className={classes.row}>
        <p className={classes.texts}>
          <span id={labelId} className={classes.label}>
            {courseLabel}
          </span>
          <span className={classes.id}>{courseId}</span>
        </p>
        <CopyButton
          text={courseId}
          copied={state}
          label={copy}
          copiedLabel={copied}
          iconName="CopyIcon"
          className={classes.button}
        />
      </div>
      {state.hasFailed && (
        <p role="alert" className={classes.problem}>
          {say('copyFailed')}
        </p>
      )}
    </CustomModal>
  );
}
