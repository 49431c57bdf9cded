import type { TimeZoneOption } from '@velmora/framework/dates';

import { withLibraryTexts } from '../../foundation/texts/LibraryTexts.tsx';
import { AssignmentForm } from './AssignmentForm.tsx';
import type {
  AssignmentFormAction,
  AssignmentFormConfig,
  AssignmentFormProps,
  AssignmentFormTexts,
} from './formProps.ts';
import {
  type AssignmentFormMode,
  type AssignmentFormValues,
  DEFAULT_ASSIGNMENT_FORM_VALUES,
} from './formValues.ts';

interface AssignmentUpdateProps extends Pick<
  AssignmentFormProps,
  'leftValues' | 'onContentConfirmed' | 'onBackNavClick' | 'onLeave' | 'sections'
> {
  /** What the form takes from the screens of a syllabus. */
  syllabusProps: Pick<
    AssignmentFormProps,
    'tocData' | 'chapterMcqMapping' | 'onScheduleMenuAction' | 'timeZoneOptions' | 'onTimeZoneChange'
  > & { assignmentConfig?: AssignmentFormConfig | null };
  assignmentFormMode?: AssignmentFormMode;
  initialValues?: Partial<AssignmentFormValues>;
  formTextInfo?: AssignmentFormTexts;
  actions?: readonly AssignmentFormAction[];
  editingIndex?: string | number | null;
  restrictAlreadyAssigned?: boolean;
  currentAssignedList?: AssignmentFormProps['existingAssignments'];
  /** Raised after an assignment was saved and another is to be made. */
  addAssignmentCount?: number | null;
  isLoading?: boolean;
  assignmentConfig?: AssignmentFormConfig | null;
  timeZoneOptions?: readonly TimeZoneOption[] | null;
  onTimeZoneChange?: ((zone: string) => void) | null;
}

const NO_TEXTS: AssignmentFormTexts = {};

/** The form as a page of its own. */
export const AssignmentUpdateMainComponent = withLibraryTexts((props: AssignmentUpdateProps) => {
  const { syllabusProps, isLoading = false } = props;
  if (isLoading) return null;
  return (
    <AssignmentForm
      mode={props.assignmentFormMode ?? 'create'}
      initialValues={props.initialValues ?? DEFAULT_ASSIGNMENT_FORM_VALUES}
      leftValues={props.leftValues}
      textInfo={props.formTextInfo ?? NO_TEXTS}
      sections={props.sections}
      sectionsPrefix={props.formTextInfo?.sectionsLabel}
      actions={props.actions}
      config={props.assignmentConfig ?? syllabusProps.assignmentConfig}
      formKey={props.addAssignmentCount ?? 0}
      tocData={syllabusProps.tocData}
      chapterMcqMapping={syllabusProps.chapterMcqMapping}
      restrictAssigned={props.restrictAlreadyAssigned}
      existingAssignments={props.currentAssignedList}
      currentAssignmentIndex={props.editingIndex}
      onScheduleMenuAction={syllabusProps.onScheduleMenuAction}
      onContentConfirmed={props.onContentConfirmed}
      onBackNavClick={props.onBackNavClick}
      onLeave={props.onLeave}
      timeZoneOptions={props.timeZoneOptions ?? syllabusProps.timeZoneOptions}
      onTimeZoneChange={props.onTimeZoneChange ?? syllabusProps.onTimeZoneChange}
    />
  );
});
