import { useId } from 'react';
import { makeStyles } from 'tss-react/mui';

import { CustomModal } from '../../foundation/cards/CustomModal.tsx';
import { rem, tokens } from '../../foundation/styles/tokens.ts';
import { paneTitle } from '../fields/headingStyles.ts';

export interface GradebookInfoTexts {
  gradebookInfoModalTitle?: string;
  gradebookInfoRawScoreHeading?: string;
  gradebookInfoRawScoreBody?: string;
  gradebookInfoEqualWeightingHeading?: string;
  gradebookInfoEqualWeightingBody?: string;
}

const NARROW = tokens['md-sm-maxwidth'];

const useStyles = makeStyles({ name: 'GradebookInfoModal' })({
  infoModalPaper: {
    width: rem(640),
    minWidth: rem(640),
    maxWidth: rem(640),
    minHeight: 0,
    padding: 48,
    borderRadius: 24,
    [NARROW]: {
      width: 'calc(100vw - 32px)',
      minWidth: 'calc(100vw - 32px)',
      maxWidth: 'calc(100vw - 32px)',
      padding: 24,
      borderRadius: 16,
    },
  },
  infoModalContent: { display: 'grid', gap: 24 },
  infoModalCloseButton: { top: 16, insetInlineEnd: 16, width: rem(32), height: rem(32) },
  modalTitle: { ...paneTitle, paddingInlineEnd: 32 },
  infoModalSections: { display: 'grid', gap: 16 },
  modalSection: { display: 'grid', gap: 4 },
  modalSectionTitle: { margin: 0, fontSize: tokens.fontSize16, fontWeight: tokens.fontWeight600 },
  modalSectionBody: { margin: 0, fontSize: tokens.fontSize16, lineHeight: 1.6 },
});

interface GradebookInfoModalProps {
  classes: Partial<ReturnType<typeof useStyles>['classes']>;
  open: boolean;
  textInfo: GradebookInfoTexts;
  /** Null leaves the dialog without a close button. */
  onClose?: (() => void) | null;
}

/** Explains the two ways of showing scores. */
export function GradebookInfoModal({ classes, open, textInfo, onClose = null }: GradebookInfoModalProps) {
  const titleId = useId();
  const sections = [
    [textInfo.gradebookInfoRawScoreHeading, textInfo.gradebookInfoRawScoreBody],
    [textInfo.gradebookInfoEqualWeightingHeading, textInfo.gradebookInfoEqualWeightingBody],
  ];
  return (
    <CustomModal
      open={open}
      onClose={onClose}
      aria-labelledby={titleId}
      classes={{
        paper: classes.infoModalPaper,
        content: classes.infoModalContent,
        closeButton: classes.infoModalCloseButton,
      }}
    >
      <h2 id={titleId} className={classes.modalTitle}>
        {textInfo.gradebookInfoModalTitle}
      </h2>
      <div className={classes.infoModalSections}>
        {sections.map(([heading, body]) => (
          <section key={heading} className={classes.modalSection}>
            <h3 className={classes.modalSectionTitle}>{heading}</h3>
            <p className={classes.modalSectionBody}>{body}</p>
          </section>
        ))}
      </div>
    </CustomModal>
  );
}

export function GradebookInfoModalWithStyles({
  classes: own,
  ...props
}: Omit<GradebookInfoModalProps, 'classes'> & Partial<Pick<GradebookInfoModalProps, 'classes'>>) {
  const { classes } = useStyles(undefined, { props: { classes: own } });
  return <GradebookInfoModal {...props} classes={classes} />;
}
