import { CircleX } from 'lucide-react';

import { PrimaryButton } from '../plan/controls.tsx';
import { useText } from '../plan/texts/index.ts';
import { useUploadSyllabus } from './UploadSyllabusProvider.tsx';

import css from './syllabus.module.css';

export function UploadFailed() {
  const say = useText();
  const { config, resetUploadSyllabus } = useUploadSyllabus();
  return (
    <div role="alert" className={css.failed}>
      <CircleX aria-hidden size="2.5rem" />
      <h3>{say('Upload-failed')}</h3>
      <p>{config?.uploadErrorMessage || say('Upload-failed-message')}</p>
      <PrimaryButton onClick={resetUploadSyllabus}>{say('Try-again')}</PrimaryButton>
    </div>
  );
}
