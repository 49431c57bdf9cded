import { type ChangeEvent, type DragEvent, type MouseEvent, useState } from 'react';

import { analyzeSyllabusFile } from './analyzeSyllabusFile.ts';
import { ACCEPTED_FILES, chooseSyllabus } from './fileRules.ts';
import { useUploadSyllabus } from './UploadSyllabusProvider.tsx';

/** The syllabus that the user chooses or drops, until it is on its way. */
export function useSyllabusFileUpload(tenantId: string) {
  const flow = useUploadSyllabus();
  const [files, setFiles] = useState<readonly File[]>([]);
  const [fileError, setFileError] = useState(false);
  const [isOver, setIsOver] = useState(false);

  const take = (chosen: readonly File[]) => {
    if (chosen.length === 0) return;
    const file = chooseSyllabus(chosen);
    setFiles(file ? [file] : []);
    setFileError(!file);
  };

  const uploadFile = () => {
    const [file] = files;
    if (!file) return;
    if (flow.onOfflineAction && !navigator.onLine) {
      flow.onOfflineAction();
      return;
    }
    flow.onUpload();
    flow.onScreenChange?.('loading');
    analyzeSyllabusFile(flow, file, tenantId).catch(flow.onUploadError);
  };

  const removeFiles = (event: MouseEvent) => {
    event.stopPropagation();
    setFiles([]);
    setFileError(false);
  };

  return {
    files,
    fileError,
    isOver,
    uploadFile,
    removeFiles,
    dropProps: {
      onDragOver: (event: DragEvent) => {
        event.preventDefault();
        setIsOver(true);
      },
      onDragLeave: (event: DragEvent<HTMLElement>) => {
        if (!event.currentTarget.contains(event.relatedTarget as Node | null)) setIsOver(false);
      },
      onDrop: (event: DragEvent) => {
        event.preventDefault();
        setIsOver(false);
        take([...event.dataTransfer.files]);
      },
    },
    inputProps: {
      type: 'file',
      accept: ACCEPTED_FILES,
      onChange: ({ currentTarget }: ChangeEvent<HTMLInputElement>) => {
        take([...(currentTarget.files ?? [])]);
        // The same file can be chosen again.
        currentTarget.value = '';
      },
    },
  };
}
