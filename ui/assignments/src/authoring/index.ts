export { ChapterContentTree } from './contents/ChapterContentTree.tsx';
export { ChapterContentProvider } from './contents/treeContext.tsx';
export { AssignmentContentPicker } from './form/AssignmentContentPicker.tsx';
export { AssignmentForm } from './form/AssignmentForm.tsx';
export { AssignmentsLayout } from './form/AssignmentsLayout.tsx';
export { AssignmentUpdateMainComponent } from './form/AssignmentUpdateMainComponent.tsx';
export type { AssignmentFormAction, AssignmentFormConfig, AssignmentFormTexts } from './form/formProps.ts';
export type { AssignmentFormValues } from './form/formValues.ts';
export { syllabusUploadContract } from './form/syllabusUploadContract.ts';
export { AssignmentDueDateModalProvider } from './dueDate/AssignmentDueDateModalProvider.tsx';
export { AssignmentList } from './list/AssignmentList.tsx';
export { AssignmentListItem } from './list/AssignmentListItem.tsx';
export type { AssignmentItem, ItemConfig } from './list/listItem.ts';
export { type AuthoringTexts, useAuthoringTexts } from './texts/index.ts';
export { QuestionTopicsModal } from './questions/QuestionTopicsModal.tsx';
export {
  type QuestionTopicsModalState,
  type QuestionTopicsModalView,
  selectQuestionTopicsModalTopic,
  type TopicQuestion,
} from './questions/questionTopics.ts';
export { AssignmentSettingsForm } from './settings/AssignmentSettingsForm.tsx';
export { GradebookInfoModal, GradebookInfoModalWithStyles } from './settings/GradebookInfoModal.tsx';
export {
  assignmentSettingsFormDefaultConfig,
  getVisibleSections,
  mergeAssignmentSettingsConfig,
  resolveAssignmentSettingsVisibility,
} from './settings/settingsConfig.ts';
export { listSettingsOptions } from './settings/settingsOptions.ts';
export {
  ASSIGNMENT_AVAILABILITY,
  buildAssignmentSettingsFormDefaultValues,
  EMPTY_ASSIGNMENT_SETTINGS_VALUES,
  GRADEBOOK_DISPLAY_MODE,
  LATE_WORK_DEADLINE_TYPE,
} from './settings/settingsValues.ts';
export { useSettingsTexts } from './settings/texts/index.ts';
