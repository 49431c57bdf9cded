import { CircleAlert, FileText, FileUp, X } from 'lucide-react';
import { type MouseEvent, useId, useRef } from 'react';

import { OutlineButton, PrimaryButton, TertiaryButton } from '../plan/controls.tsx';
import type { StylesOf } from '../plan/stylesOf.ts';
import { useText } from '../plan/texts/index.ts';
import { useUploadSyllabus } from './UploadSyllabusProvider.tsx';
import { useSyllabusFileUpload } from './useSyllabusFileUpload.ts';

import css from './syllabus.module.css';

export type UploadStyles = StylesOf<
  | 'container'
  | 'header'
  | 'dropZoneContainer'
  | 'dropZone'
  | 'selectedFile'
  | 'selectedFileName'
  | 'dropZoneContent'
  | 'dropZoneText'
  | 'dropZoneIcon'
  | 'actions'
  | 'maybeLater'
  | 'uploadButtonFlat'
  | 'uploadButton'
  | 'subtitle'
>;

interface UploadSyllabusContentProps {
  styles?: UploadStyles;
  tenantId: string;
}

/** Takes a syllabus and sends it off. */
export function UploadSyllabusContent({ styles = {}, tenantId }: UploadSyllabusContentProps) {
  const say = useText();
  const { onBoarding, onMaybeLater, config } = useUploadSyllabus();
  const upload = useSyllabusFileUpload(tenantId);
  const { dropProps, inputProps, fileError } = upload;
  const input = useRef<HTMLInputElement>(null);
  const zone = useRef<HTMLButtonElement>(null);
  const errorId = useId();
  const [file] = upload.files;
  const isReady = file !== undefined && !fileError;

  const remove = (event: MouseEvent) => {
    upload.removeFiles(event);
    zone.current?.focus();
  };

  return (
    <div className={css.upload} data-onboarding={onBoarding} style={styles.container}>
      <div
        id="drop-zone-container"
        className={css.dropZone}
        data-over={upload.isOver}
        style={styles.dropZoneContainer}
        {...dropProps}
      >
        <button
          ref={zone}
          type="button"
          className={css.chooseFile}
          aria-describedby={fileError ? errorId : undefined}
          style={styles.dropZone}
          onClick={() => input.current?.click()}
        >
          {file ? (
            <span className={css.file} style={styles.selectedFile}>
              <FileText aria-hidden />
              <span style={styles.selectedFileName}>{file.name}</span>
            </span>
          ) : (
            <span className={css.invitation} style={styles.dropZoneContent}>
              <FileUp aria-hidden size="2rem" style={styles.dropZoneIcon} />
              <span style={styles.dropZoneText}>
                {config?.fileDropInstructionText || say('Select-or-drop-a-syllabus-file-in-the-PDF-or-DOCX')}
              </span>
            </span>
          )}
        </button>
        {file && (
          <TertiaryButton
            className={css.removeFile}
            aria-label={say('Delete-file', { name: file.name })}
            onClick={remove}
          >
            <X aria-hidden />
          </TertiaryButton>
        )}
        <input ref={input} hidden {...inputProps} />
      </div>
      <p id={errorId} role="alert" className={css.fileError}>
        {fileError && (
          <>
            <CircleAlert aria-hidden size="1.125rem" />
            {say('File-error-message')}
          </>
        )}
      </p>
      <div className={css.actions} style={styles.actions}>
        {onBoarding && (
          <OutlineButton style={styles.maybeLater} onClick={onMaybeLater}>
            {say('Maybe-later')}
          </OutlineButton>
        )}
        <PrimaryButton
          isFlat={onBoarding}
          disabled={!isReady}
          style={onBoarding ? styles.uploadButtonFlat : styles.uploadButton}
          onClick={upload.uploadFile}
        >
          {say('Upload')}
        </PrimaryButton>
      </div>
      <p className={css.subtitle} style={styles.subtitle}>
        {config?.aiSubtitleText || say('We-will-use-AI-to-provide-you-with-a-personalized')}
      </p>
    </div>
  );
}
