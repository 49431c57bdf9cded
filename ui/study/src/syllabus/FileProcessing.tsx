import { CircleCheck, CircleDashed } from 'lucide-react';
import { useMemo } from 'react';
import { FormattedNumber } from 'react-intl';

import { SrOnlyText } from '../pieces/SrOnlyText.tsx';
import type { StylesOf } from '../plan/stylesOf.ts';
import { type PlanMessageId, useText } from '../plan/texts/index.ts';
import type { UploadTexts } from './UploadSyllabusProvider.tsx';
import { useProcessingProgress } from './useProcessingProgress.ts';

import css from './syllabus.module.css';

const STEPS = [
  'Uploading-the-document',
  'Activating-AI-components',
  'Extracting-class-and-school-data',
  'Extracting-textbook-chapters',
  'Extracting-exam-details',
  'Finishing-the-process',
] satisfies PlanMessageId[];

interface FileProcessingProps {
  styles?: StylesOf<
    | 'container'
    | 'content'
    | 'progress'
    | 'estimateTime'
    | 'progressLabel'
    | 'progressList'
    | 'progressItem'
    | 'progressItemText'
  >;
  config?: UploadTexts;
}

/** Passes the time while a syllabus is read. */
export function FileProcessing({ styles = {}, config }: FileProcessingProps) {
  const say = useText();
  const { ProcessingText, BulletPoints } = config?.ProcessingScreen ?? {};
  const labels = useMemo(
    () => (BulletPoints?.length ? BulletPoints.filter(Boolean) : STEPS.map((id) => say(id))),
    [BulletPoints, say],
  );
  const { percentage, steps } = useProcessingProgress(labels);

  return (
    <div className={`file-processing-container ${css.processing}`} style={styles.container}>
      <div className="file-processing-content" style={styles.content}>
        <h3 style={styles.estimateTime}>{ProcessingText || say('Extracting...')}</h3>
        <div className={`file-processing-progress ${css.progress}`} style={styles.progress}>
          <div aria-hidden className={`file-processing-progress-bar ${css.bar}`}>
            <div style={{ width: `${percentage}%` }} />
          </div>
          <span aria-live="polite" style={styles.progressLabel}>
            <FormattedNumber style="percent" value={percentage / 100} />
          </span>
        </div>
        <ul
          aria-label={say('Analysis-steps')}
          aria-live="polite"
          aria-relevant="additions"
          className={`file-processing-progress-list ${css.steps}`}
          style={styles.progressList}
        >
          {steps.map(({ label, completed }, index) => (
            <li
              key={label}
              aria-posinset={index + 1}
              aria-setsize={steps.length}
              aria-hidden={!completed}
              data-completed={completed}
              style={styles.progressItem}
            >
              {completed ? <CircleCheck aria-hidden /> : <CircleDashed aria-hidden />}
              {completed && <SrOnlyText>{say('Item-Completed', { name: label })}</SrOnlyText>}
              <span aria-hidden style={styles.progressItemText}>
                {label}
              </span>
            </li>
          ))}
        </ul>
      </div>
    </div>
  );
}
