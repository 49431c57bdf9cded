import { CircleAlert, CircleCheck } from 'lucide-react';
import { useState } from 'react';
import { useIntl } from 'react-intl';

import { triggerExamPrepEvent } from '../analytics/VantrelsEvents.ts';
import { OutlineButton, PrimaryButton } from '../plan/controls.tsx';
import { toPlainDay } from '../plan/days.ts';
import type { StylesOf } from '../plan/stylesOf.ts';
import { useText } from '../plan/texts/index.ts';
import type { EnrollmentData, SyllabusExtraction } from '../syllabus/extraction.ts';
import { ExamDates } from './ExamDates.tsx';
import { FieldItem, FieldLabel } from './fields.tsx';
import type { PickerStyles } from './ListPicker.tsx';
import { describeMeeting } from './meetingTime.ts';
import { PickCourse } from './PickCourse.tsx';
import { PickSchool } from './PickSchool.tsx';
import { PickTextbook } from './PickTextbook.tsx';
import { TextbookMissing } from './savePlan.ts';
import { RECOMMENDED_SYLLABUS, useSyllabusReview } from './useSyllabusReview.ts';

import css from './review.module.css';

export interface EditDataProps {
  uploadedFileName?: string;
  styles?: StylesOf<
    | 'container'
    | 'wrapper'
    | 'content'
    | 'fieldItem'
    | 'fieldLabel'
    | 'fieldContent'
    | 'fieldContentSpan'
    | 'actions'
    | 'customButton'
    | 'complete'
    | 'button'
  > & {
    pickSchool?: PickerStyles;
    pickCourse?: PickerStyles;
    pickTextbook?: PickerStyles;
    examDates?: Parameters<typeof ExamDates>[0]['styles'];
  };
}

/** What a syllabus says of a class, to be checked, corrected and saved as the student's exam plan. */
export function EditData({ uploadedFileName, styles = {} }: EditDataProps) {
  const review = useSyllabusReview(uploadedFileName);
  const { enrollment, data, env, channelId, orvixMode = false, initializedEditData, textbooks } = review;
  const { school = null, section = {}, textbookISBN = '' } = enrollment.enrollmentData ?? {};
  return (
    <div id="edit-data-container" style={styles.container}>
      <div id="edit-data-wrapper" style={styles.wrapper}>
        {initializedEditData && (
          <div id="edit-data-content" ref={review.editDataRef} className={css.content} style={styles.content}>
            {orvixMode && <ClassSummary enrollment={enrollment.enrollmentData} styles={styles} />}
            {!orvixMode && channelId && (
              <div className={css.pickers}>
                <PickSchool
                  env={env}
                  school={school}
                  updateData={(_event, chosen) => review.updateSchool(chosen)}
                  styles={styles.pickSchool}
                />
                <PickCourse
                  env={env}
                  school={school}
                  section={section}
                  channelId={channelId}
                  enrollmentData={data?.enrollmentData}
                  required={!data?.enrollmentData?.section?.id}
                  updateData={review.updateCourse}
                  styles={styles.pickCourse}
                />
              </div>
            )}
            <PickTextbook
              textbooks={textbooks}
              textbook={textbookISBN}
              updateData={(_event, isbn) => review.updateTextbook(isbn)}
              styles={styles.pickTextbook}
            />
            <ExamDates
              chapters={review.availableTocChapters}
              exams={enrollment.exams ?? []}
              updateData={review.updateExams}
              addNewExam={review.addNewExam}
              styles={styles.examDates}
            />
            <Actions review={review} styles={styles} />
          </div>
        )}
      </div>
    </div>
  );
}

interface PartProps {
  styles: NonNullable<EditDataProps['styles']>;
}

function ClassSummary({ enrollment, styles }: PartProps & { enrollment?: EnrollmentData }) {
  const say = useText();
  const intl = useIntl();
  const { school, section } = enrollment ?? {};
  if (!school?.id && !section?.professor?.id) return null;
  const meeting = describeMeeting(section?.meetingTime, intl);
  const className = [section?.professor?.name, meeting].filter(Boolean).join(' - ');
  return (
    <FieldItem style={styles.fieldItem}>
      <FieldLabel style={styles.fieldLabel}>{say('Your-class-data')}</FieldLabel>
      <div style={styles.fieldContent}>
        <span style={styles.fieldContentSpan}>
          {school?.name && say('School-named', { name: school.name })}{' '}
          {section?.professor?.name && say('Class-named', { name: className })}
        </span>
      </div>
    </FieldItem>
  );
}

/** Whether something is still missing without which there is no plan. */
function isIncomplete({ enrollmentData, exams }: SyllabusExtraction, orvixMode: boolean): boolean {
  if (!exams?.length) return true;
  const isOpen = exams.some(
    ({ name, date, chaptersNumbers, chapters }) =>
      !name || !toPlainDay(date) || (!chaptersNumbers?.length && !chapters?.length),
  );
  return isOpen || (!orvixMode && !enrollmentData?.school);
}

function Actions({ review, styles }: PartProps & { review: ReturnType<typeof useSyllabusReview> }) {
  const { enrollment, onBoarding, orvixMode = false, channelId, locationInApp } = review;
  const say = useText();
  const [isSaving, setSaving] = useState(false);
  const [failure, setFailure] = useState<'Plan-needs-textbook' | 'Plan-not-saved'>();
  const isClassmates = orvixMode && !onBoarding;

  const save = () => {
    setSaving(true);
    setFailure(undefined);
    review
      .complete(isClassmates)
      .catch((error: unknown) =>
        setFailure(error instanceof TextbookMissing ? 'Plan-needs-textbook' : 'Plan-not-saved'),
      )
      .finally(() => setSaving(false));
  };
  const decline = () => {
    triggerExamPrepEvent('Click response to asset recommendation', 'user_upload', locationInApp, channelId, {
      intention: 'Decline',
      ...RECOMMENDED_SYLLABUS,
    });
    review.uploadMyOwn();
  };

  return (
    <>
      <p role="alert" className={css.failure}>
        {failure && (
          <>
            <CircleAlert aria-hidden size="1.125rem" />
            {say(failure)}
          </>
        )}
      </p>
      <div id="add-exam-actions" className={css.actions} style={styles.actions}>
        {onBoarding && (
          <OutlineButton style={styles.customButton} onClick={review.onMaybeLater}>
            {say('Maybe-later')}
          </OutlineButton>
        )}
        {isClassmates && channelId && (
          <OutlineButton style={styles.customButton} onClick={decline}>
            {say('Ill-upload-my-own')}
          </OutlineButton>
        )}
        <PrimaryButton
          isFlat={onBoarding}
          disabled={isIncomplete(enrollment, orvixMode)}
          isBusy={isSaving}
          style={onBoarding ? styles.complete : styles.button}
          onClick={save}
        >
          {isClassmates && <CircleCheck aria-hidden size="1.125rem" />}
          {say(isClassmates ? 'Confirm' : 'Complete')}
        </PrimaryButton>
      </div>
    </>
  );
}
