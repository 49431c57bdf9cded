export { semanticSorting } from './assignments.ts';
export { formatDate } from './dueDateTexts.ts';
export { STATUS_TOKENS, type StatusColors } from './statusColors.table.ts';
export { statusColorUtils, type StatusStyles } from './statusColorUtils.ts';
