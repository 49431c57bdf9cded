import type { ComponentStates } from '@velmora/framework/components';

import { PageTexts } from '../../foundation/texts/PageTexts.tsx';
import { SyllabusUploadCore } from './SyllabusUploadCore.tsx';

const getUserCallback = () => ({ userId: 'u', token: 't' });
const TEXTS = {
  uploadTitleText: 'Upload your syllabus',
  uploadDesc: 'Its reading becomes assignments.',
  aiSubtitleText: 'An AI reads your syllabus.',
  aiSubtitleTextfooterDialogDetails: { title: 'How it is read', content: 'By days and chapters.' },
};

export const componentStates: ComponentStates = {
  component: 'SyllabusUploadCore',
  states: {
    'to choose a file': () => (
      <PageTexts>
        <SyllabusUploadCore textInfo={TEXTS} getUserCallback={getUserCallback} />
      </PageTexts>
    ),
    'with the way by hand beside it': () => (
      <PageTexts>
        <SyllabusUploadCore showSyllabusUploadTabs textInfo={TEXTS} getUserCallback={getUserCallback} />
      </PageTexts>
    ),
  },
};
