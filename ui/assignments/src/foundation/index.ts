export { dateTimeUtils } from '@velmora/framework/dates';
export { statusColorUtils } from '@velmora/framework/assignments';

export { coverageDuplicationUtils } from './contents/coverageDuplicationUtils.ts';
export type { TextbookCoverage } from './contents/coverage.ts';
export type { TocNode } from './contents/tocNode.ts';
export { dalvoUtils } from './utilities/dalvoUtils.ts';
export { validationUtils } from './validation/validationUtils.ts';
