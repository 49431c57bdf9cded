import {
  ASSIGNMENT_FORM_MODE,
  ASSIGNMENT_SAVE_ACTION,
  DEFAULT_ASSIGNMENT_FORM_VALUES,
  EMPTY_ASSIGNMENT_FORM_VALUES,
} from './formValues.ts';

/** What hosts of the syllabus and assignment screens share with the form. The screens' properties are types. */
export const syllabusUploadContract = {
  ASSIGNMENT_FORM_MODE,
  ASSIGNMENT_SAVE_ACTION,
  DEFAULT_ASSIGNMENT_FORM_VALUES,
  EMPTY_ASSIGNMENT_FORM_VALUES,
};
