import { UploadSyllabusModal, type UploadSyllabusModalProps } from './UploadSyllabusModal.tsx';
import { type SyllabusFlowProps, UploadSyllabusProvider } from './UploadSyllabusProvider.tsx';

export type SyllabusUploadProps = SyllabusFlowProps & UploadSyllabusModalProps;

/**
 * Takes a syllabus and has it read, for hosts that do something else with it than planning exams: `onComplete` gets
 * what it says. The screen with the progress stays until the host puts something in its place.
 */
export function SyllabusUpload({ open, dialog, closeModal, tenantId, styles, ...flow }: SyllabusUploadProps) {
  return (
    <UploadSyllabusProvider {...flow}>
      <UploadSyllabusModal {...{ open, dialog, closeModal, tenantId, styles }} />
    </UploadSyllabusProvider>
  );
}
