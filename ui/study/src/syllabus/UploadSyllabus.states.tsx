import type { ComponentStates } from '@velmora/framework/components';

import { FileProcessing } from './FileProcessing.tsx';
import { SyllabusUpload, type SyllabusUploadProps } from './SyllabusUpload.tsx';
import { UploadFailed } from './UploadFailed.tsx';
import { UploadSyllabusProvider } from './UploadSyllabusProvider.tsx';

const getUserCallback = () => ({ userId: 'u1', token: 't' });

const draw = (props: Partial<SyllabusUploadProps> = {}) => (
  <SyllabusUpload getUserCallback={getUserCallback} tenantId="1" {...props} />
);

export const componentStates: ComponentStates = {
  component: 'SyllabusUpload',
  states: {
    'to choose a file': () => draw(),
    'while onboarding': () => draw({ onBoarding: true }),
    'in a dialog': () => draw({ dialog: true, open: true, closeModal: () => {} }),
    'while nobody is signed in': () => draw({ getUserCallback: undefined }),
    'while the file is read': () => <FileProcessing />,
    'with steps of its host': () => (
      <FileProcessing config={{ ProcessingScreen: { BulletPoints: ['Reading', 'Planning'] } }} />
    ),
    failed: () => (
      <UploadSyllabusProvider>
        <UploadFailed />
      </UploadSyllabusProvider>
    ),
  },
};
