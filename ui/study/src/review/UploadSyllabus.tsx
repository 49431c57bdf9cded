import { UploadSyllabusModal, type UploadSyllabusModalProps } from '../syllabus/UploadSyllabusModal.tsx';
import {
  type SyllabusFlowProps,
  UploadSyllabusProvider,
  useUploadSyllabus,
} from '../syllabus/UploadSyllabusProvider.tsx';
import { EditData, type EditDataProps } from './EditData.tsx';
import { SyllabusResultHeader } from './SyllabusResultHeader.tsx';

export type UploadSyllabusProps = SyllabusFlowProps &
  Omit<UploadSyllabusModalProps, 'styles'> & {
    styles?: UploadSyllabusModalProps['styles'] & { editData?: EditDataProps['styles'] };
  };

/** The way from a syllabus to the student's exam plan: upload, analysis, review. */
export function UploadSyllabus(props: UploadSyllabusProps) {
  const { open, dialog, closeModal, tenantId, styles, ...flow } = props;
  return (
    <UploadSyllabusProvider {...flow}>
      <UploadSyllabusModal
        {...{ open, dialog, closeModal, tenantId, styles }}
        reviewTitle={
          <SyllabusResultHeader
            orvixMode={flow.orvixMode}
            onBoarding={flow.onBoarding}
            styles={dialog ? DIALOG_TITLE : undefined}
          />
        }
        review={<Review styles={styles?.editData} />}
      />
    </UploadSyllabusProvider>
  );
}

/** On one line. */
const DIALOG_TITLE = { orvixMode: { fontSize: '2rem' } };

function Review({ styles }: Pick<EditDataProps, 'styles'>) {
  const { uploadedFileName } = useUploadSyllabus();
  return <EditData uploadedFileName={uploadedFileName} styles={styles} />;
}
