import type { TimeZoneOption } from '@velmora/framework/dates';
import type { MouseEvent } from 'react';

import type { TocNode } from '../../foundation/contents/tocNode.ts';
import type { TitleValidationConfig } from '../../foundation/validation/validationError.ts';
import type { QuestionList } from '../contents/countQuestions.ts';
import type { ContentTreeTexts } from '../contents/treeContext.tsx';
import type { FormAction } from './FormActions.tsx';
import type { AssignmentFormMode, AssignmentFormValues } from './formValues.ts';
import type { ExistingAssignment } from './otherAssignments.ts';

export type AssignmentFormAction = FormAction<[AssignmentFormValues]>;

export interface AssignmentFormTexts extends ContentTreeTexts {
  headerTitle?: string;
  contentLinkLabel?: string;
  editContentLinkLabel?: string;
  editContentDisabledTooltip?: string;
  cancelLabel?: string;
  dueDateLabel?: string;
  dueTimeLabel?: string;
  timeZoneLabel?: string;
  timeZoneRequiredError?: string;
  assignmentNameLabel?: string;
  assignmentNameGeneratedPlaceholder?: string;
  assignmentNameDisabledPlaceholder?: string;
}

export interface AssignmentFormConfig {
  showAddContentButton?: boolean;
  contentTreeVariant?: 'picker' | 'schedule';
  showAssignmentNameField?: boolean;
  /** The host makes a name of the content once that is chosen. */
  generateTitleOnContentConfirm?: boolean;
  /** Only where there are options. */
  showTimeZoneField?: boolean;
  showBackNav?: boolean;
  /** Titles of the other assignments. */
  existingAssignmentTitles?: readonly string[] | null;
  titleValidationConfig?: TitleValidationConfig | null;
  /** The content stays as it is. */
  disableTreeViewCheckbox?: boolean;
  /** A known assignment whose time has passed may keep it while other things are changed. */
  acceptsPassedDueDate?: boolean;
}

export interface AssignmentFormProps {
  mode: AssignmentFormMode;
  initialValues?: Partial<AssignmentFormValues>;
  /** What stood in the form when it was left. `initialValues` are those from which changes are counted. */
  leftValues?: AssignmentFormValues;
  textInfo: AssignmentFormTexts;
  actions?: readonly AssignmentFormAction[];
  config?: AssignmentFormConfig | null;
  /** Another one begins anew with `initialValues`. */
  formKey?: string | number;
  tocData?: readonly TocNode[];
  chapterMcqMapping?: QuestionList;
  /** Marks and locks what other assignments cover. */
  restrictAssigned?: boolean;
  existingAssignments?: readonly ExistingAssignment[] | null;
  /** Place of the edited assignment among them. */
  currentAssignmentIndex?: number | string | null;
  onScheduleMenuAction?: ((itemId: string, node: TocNode, values: AssignmentFormValues) => void) | null;
  onAddToDate?: ((node: TocNode) => void) | null;
  onContentConfirmed?: ((values: AssignmentFormValues) => string | Promise<string>) | null;
  sections?: readonly (string | number)[];
  sectionsPrefix?: string;
  timeZoneOptions?: readonly TimeZoneOption[];
  onTimeZoneChange?: ((zone: string) => void) | null;
  onBackNavClick?: ((event: MouseEvent) => void) | null;
  /** Told what the values are when the form is taken down with changes in it. */
  onLeave?: ((values: AssignmentFormValues) => void) | null;
}
