import type { SyllabusData } from '../../foundation/contents/syllabus.ts';
import type { QuestionList } from '../contents/countQuestions.ts';
import type { ActionMenuItem } from '../contents/ThreeDotActionMenu.tsx';
import type { AssignmentItem, AssignmentListTexts, ItemConfig } from '../list/listItem.ts';
import type { SyllabusUploadCoreProps } from '../syllabus/SyllabusUploadCore.tsx';
import type {
  AssignmentFormAction,
  AssignmentFormConfig,
  AssignmentFormProps,
  AssignmentFormTexts,
} from './formProps.ts';
import {
  ASSIGNMENT_FORM_MODE,
  ASSIGNMENT_SAVE_ACTION,
  type AssignmentFormMode,
  type AssignmentFormValues,
  DEFAULT_ASSIGNMENT_FORM_VALUES,
  EMPTY_ASSIGNMENT_FORM_VALUES,
} from './formValues.ts';

/** What hosts of the syllabus and assignment screens share with the form. */
export const syllabusUploadContract = {
  ASSIGNMENT_FORM_MODE,
  ASSIGNMENT_SAVE_ACTION,
  DEFAULT_ASSIGNMENT_FORM_VALUES,
  EMPTY_ASSIGNMENT_FORM_VALUES,
};

type Notice = (...details: never[]) => void;

/** The properties of these screens in groups, as types of the names that hosts know them by. */
export declare namespace syllabusUploadContract {
  type assignmentListItemShape = Pick<AssignmentItem, 'id' | 'title' | 'date' | 'time' | 'menuItems'> & {
    sections?: readonly (string | number)[];
  };

  type assignmentListTextInfoShape = Pick<
    AssignmentListTexts,
    'emptyStateTitle' | 'emptyStateDescription' | 'sectionsPrefix' | 'notPublishedLabel' | 'dragZoneLabel'
  >;

  type syllabusUploadCallbackPropTypes = Partial<
    Record<
      | 'onSyllabusExtracted'
      | 'onAssignmentCreate'
      | 'onAssignmentUpdate'
      | 'onAssignmentDelete'
      | 'onAssignmentSelect'
      | 'onAssignmentEdit'
      | 'onAssignmentCheckboxChange'
      | 'onTabChange'
      | 'onFileError',
      Notice
    >
  >;

  interface syllabusUploadListPropTypes {
    showCheckboxes?: boolean;
    selectedAssignmentIds?: readonly string[];
  }

  interface syllabusUploadCorePropTypes extends Omit<
    SyllabusUploadCoreProps,
    | 'syllabusStyles'
    | 'className'
    | 'onUploadFileName'
    | 'handleUploadingScreenChange'
    | 'onSyllabusExtracted'
    | 'onFileError'
    | 'onBackNavClick'
  > {
    parentApp?: string;
    rootHeight?: string;
    chapterMcqMapping?: QuestionList;
    onUploadSuccess?: Notice;
  }

  interface syllabusUploadDataPropTypes {
    syllabusInfo?: SyllabusData['syllabusInfo'];
    initialSyllabusInfo?: SyllabusData['syllabusInfo'];
    listItemConfig?: Partial<ItemConfig>;
    getMenuItems?: (item: AssignmentItem) => readonly ActionMenuItem[];
  }

  interface syllabusUploadFormPropTypes {
    assignmentFormMode?: AssignmentFormMode;
    assignmentFormInitialValues?: Partial<AssignmentFormValues>;
    assignmentFormKey?: string | number;
    assignmentConfig?: AssignmentFormConfig;
    restrictAlreadyAssigned?: boolean;
    existingAssignments?: AssignmentFormProps['existingAssignments'];
    currentAssignmentIndex?: number;
    formTextInfo?: AssignmentFormTexts;
    formActions?: readonly AssignmentFormAction[];
  }
}
