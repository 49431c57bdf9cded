import Dialog from '@mui/material/Dialog';
import { X } from 'lucide-react';
import { type CSSProperties, type ReactNode, useId } from 'react';

import { TertiaryButton } from './controls.tsx';
import { useText } from './texts/index.ts';

import css from './PlanDialog.module.css';

interface PlanDialogProps {
  id?: string;
  open: boolean;
  title: ReactNode;
  onClose?: () => void;
  closeButtonId?: string;
  /** Its content stays while it is closed. */
  keepMounted?: boolean;
  isSmall?: boolean;
  styles?: { modalDialog?: CSSProperties; header?: CSSProperties; modalTitle?: CSSProperties };
  children: ReactNode;
}

/** A dialog with a title and a cross, around forms on exams. */
export function PlanDialog(props: PlanDialogProps) {
  const {
    id,
    open,
    title,
    onClose,
    closeButtonId,
    keepMounted,
    isSmall = false,
    styles = {},
    children,
  } = props;
  const say = useText();
  const titleId = useId();
  return (
    <Dialog
      open={open}
      onClose={onClose}
      fullWidth
      maxWidth={isSmall ? 'xs' : 'md'}
      keepMounted={keepMounted}
      aria-labelledby={titleId}
      slotProps={{ paper: { id, style: styles.modalDialog } }}
    >
      <div className={css.header} style={styles.header}>
        <h2 id={titleId} style={styles.modalTitle}>
          {title}
        </h2>
        {onClose && (
          <TertiaryButton id={closeButtonId} aria-label={say('Close')} onClick={onClose}>
            <X aria-hidden />
          </TertiaryButton>
        )}
      </div>
      {children}
    </Dialog>
  );
}
