import type { CSSProperties, ReactNode } from 'react';

import { useA11yIdBatch } from '../a11y/ids.ts';
import { ShimmerSkeleton } from '../pieces/ShimmerSkeleton.tsx';
import { PlanDialog } from '../plan/PlanDialog.tsx';
import { useText } from '../plan/texts/index.ts';
import { FileProcessing } from './FileProcessing.tsx';
import { UploadFailed } from './UploadFailed.tsx';
import { type UploadStyles, UploadSyllabusContent } from './UploadSyllabusContent.tsx';
import { useUploadSyllabus } from './UploadSyllabusProvider.tsx';

import css from './syllabus.module.css';

export interface UploadSyllabusModalProps {
  /** Whether the dialog is open; without `dialog` it says nothing. */
  open?: boolean;
  /** Shown in a dialog with a title, rather than in its place on the page. */
  dialog?: boolean;
  closeModal?: () => void;
  tenantId: string;
  styles?: {
    modalDialog?: CSSProperties;
    skeleton?: CSSProperties;
    container?: CSSProperties;
    uploadSyllabus?: UploadStyles;
    fileProcessing?: Parameters<typeof FileProcessing>[0]['styles'];
  };
}

interface UploadStepsProps extends UploadSyllabusModalProps {
  /** What follows the analysis. Without it the flow ends there, and its host goes on. */
  review?: ReactNode;
  reviewTitle?: ReactNode;
}

/** The views of the flow, one at a time. */
export function UploadSyllabusModal({ review, reviewTitle, ...props }: UploadStepsProps) {
  const { open = false, dialog = false, closeModal, tenantId, styles = {} } = props;
  const say = useText();
  const [id] = useA11yIdBatch('edit-modal', ['options']);
  const { token, config, uploadError, isUploadingSyllabus, uploadState, showEditExams, extractedData } =
    useUploadSyllabus();

  if (!token) {
    return (
      <div className={css.frame} style={styles.container}>
        <ShimmerSkeleton height={40} />
        <ShimmerSkeleton height={540} />
      </div>
    );
  }

  const isReviewing = showEditExams && extractedData !== null;
  const isProcessing = (isUploadingSyllabus && uploadState) || (isReviewing && !review);
  const content = uploadError ? (
    <UploadFailed />
  ) : (
    <div
      id="modal-content-wrapper"
      className={css.frame}
      data-dialog={dialog}
      data-processing={isProcessing}
      style={styles.container}
    >
      {!showEditExams && uploadState && !isUploadingSyllabus && (
        <UploadSyllabusContent styles={styles.uploadSyllabus} tenantId={tenantId} />
      )}
      {isProcessing && <FileProcessing styles={styles.fileProcessing} config={config} />}
      {isReviewing && !dialog && reviewTitle && <h3 className={css.reviewTitle}>{reviewTitle}</h3>}
      {isReviewing && review}
    </div>
  );
  if (!dialog) return content;
  return (
    <PlanDialog
      id={id}
      open={open}
      onClose={closeModal}
      // A file that is read, or what was corrected, is still there when the dialog is opened again.
      keepMounted={isUploadingSyllabus || isReviewing}
      title={(isReviewing && reviewTitle) || config?.uploadTitleText || say('Upload-your-syllabus')}
      styles={styles}
    >
      {content}
    </PlanDialog>
  );
}
