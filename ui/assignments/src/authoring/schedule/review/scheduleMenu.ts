import { ROW_MENU_ACTION } from '../../../foundation/constants.ts';
import type { RowMenuConfig } from '../../contents/rowMenu.ts';

/** The menu of the chapters where the host names none. */
export const SCHEDULE_MENU: RowMenuConfig = {
  items: [
    { id: ROW_MENU_ACTION.ADD_TO_DATE },
    { id: ROW_MENU_ACTION.PREVIEW, divider: true },
    { id: ROW_MENU_ACTION.QUESTIONS },
  ],
  labels: { addToDate: 'Add to date', preview: 'Preview as student', questions: 'Questions and topics' },
  hiddenAlways: ['addToDate'],
  hiddenWhenUnchecked: [],
};
