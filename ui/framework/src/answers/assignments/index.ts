export { getAssignmentTitleValidationMessages, semanticSorting } from './assignments.ts';
export { formatAssignmentDueDate, formatDate } from './dueDateTexts.ts';
export { STATUS_TOKENS, type StatusColors } from './statusColors.table.ts';
export { statusColorUtils, type StatusStyles } from './statusColorUtils.ts';
