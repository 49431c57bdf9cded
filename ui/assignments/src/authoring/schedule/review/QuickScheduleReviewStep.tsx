import { dateTimeUtils } from '@velmora/framework/dates';
import { useEffect, useMemo, useRef } from 'react';
import { makeStyles } from 'tss-react/mui';

import { markAssignedSections } from '../../../foundation/contents/assignedMarks.ts';
import type { TocNode } from '../../../foundation/contents/tocNode.ts';
import { parseCourseDay } from '../../../foundation/dates/days.ts';
import type {
  QuickScheduleFormValues,
  QuickScheduleSlot,
} from '../../../foundation/schedule/quickSchedule.ts';
import { commonStyleHelpers } from '../../../foundation/styles/commonStyleHelpers.ts';
import { tokens } from '../../../foundation/styles/tokens.ts';
import { ChapterContentTree } from '../../contents/ChapterContentTree.tsx';
import type { QuestionList } from '../../contents/countQuestions.ts';
import { findTakenIds } from '../../contents/scheduledContent.ts';
import { ChapterContentProvider, type ContentTreeTexts } from '../../contents/treeContext.tsx';
import { AssignmentDueDateModal } from '../../dueDate/AssignmentDueDateModal.tsx';
import { AssignmentList } from '../../list/AssignmentList.tsx';
import type { AssignmentListTexts } from '../../list/listItem.ts';
import { hasQuickScheduleSlotZeroQuestions } from '../slotQuestions.ts';
import { getOccupiedScheduleDates, isDateWithinSchedule } from '../slots.ts';
import { SCHEDULE_MENU } from './scheduleMenu.ts';
import { enableTouchDrag } from './touchDrag.ts';
import { useRowKeys } from './useRowKeys.ts';
import { type ScheduleBuilderCallbacks, useScheduleBuilder } from './useScheduleBuilder.ts';

interface QuickScheduleReviewStepProps {
  textInfo: AssignmentListTexts &
    ContentTreeTexts & {
      addToDateModalTitle?: string;
      addToDateModalDoneLabel?: string;
      datePlaceholder?: string;
      /** For no day. */
      startDateRequiredError?: string;
      /** For a day that is taken, or outside of the schedule. */
      endDateRequiredError?: string;
    };
  scheduleFormValues?: Partial<QuickScheduleFormValues>;
  tocData: readonly TocNode[];
  chapterMcqMapping?: QuestionList;
  /** In place of those of the form's values. */
  assignments?: readonly QuickScheduleSlot[] | null;
  /** Days on which something else is due. */
  takenDates?: ReadonlySet<string>;
  /** Offers days that have content for more of it, too, so that keys can do all that drags can. */
  canAddToFilledDays?: boolean;
  editingAssignmentId?: string;
  callback?: ScheduleBuilderCallbacks;
  classes?: Partial<ReturnType<typeof useStyles>['classes']>;
}

const scheduleBuilderListConfig = {
  showDragZone: true,
  showSections: true,
  showSectionRemoveButtons: true,
  inlineEditOnSelect: true,
  inlineTitleEdit: true,
  clickToEdit: true,
  showClearDataButton: true,
  scheduleBuilderLayout: true,
  showMenu: false,
};

const TREE_STYLE = { minHeight: 0, maxHeight: '100%', flex: 1 };
const NO_VALUES = {};
const NO_DATES: ReadonlySet<string> = new Set();
/** No slot, for which a day is asked all the same. */
const NEW_DATE = { id: 'quick-schedule-add-to-date', title: '', date: '' };

const useStyles = makeStyles({ name: 'QuickScheduleReviewStep' })({
  root: { display: 'flex', flexDirection: 'column', color: tokens.color_text_primary },
  panes: {
    display: 'grid',
    gap: 16,
    gridTemplateColumns: 'minmax(0, 1fr)',
    [tokens['md-sm-min']]: { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))' },
  },
  treePane: {
    display: 'flex',
    flexDirection: 'column',
    boxSizing: 'border-box',
    height: 560,
    overflow: 'hidden',
    padding: 24,
    borderRadius: 16,
    background: tokens.cardBgColor,
    [tokens['ml-max']]: { padding: 16 },
  },
  schedulePane: { boxSizing: 'border-box', height: 560, overflow: 'hidden' },
  schedule: {
    ...commonStyleHelpers().scrollContainer(4, tokens.disabledInputBoxColor),
    boxSizing: 'border-box',
    height: '100%',
  },
});

/** Fills the days of a schedule with a book's content. */
export function QuickScheduleReviewStep({
  textInfo: texts,
  scheduleFormValues = NO_VALUES,
  tocData,
  chapterMcqMapping = [],
  assignments,
  takenDates = NO_DATES,
  canAddToFilledDays = false,
  editingAssignmentId = '',
  callback = {},
  classes: own,
}: QuickScheduleReviewStepProps) {
  const { classes } = useStyles(undefined, { props: { classes: own } });
  const root = useRef<HTMLDivElement>(null);
  const treePane = useRef<HTMLDivElement>(null);
  const builder = useScheduleBuilder({
    assignments,
    scheduleFormValues,
    editingAssignmentId,
    tocData,
    canAddToFilledDays,
    callback,
  });
  const { slots, dateAction } = builder;

  useEffect(() => enableTouchDrag(root.current!, treePane.current!), []);

  const rowKeys = useRowKeys(slots, builder.editingId);
  const nodes = useMemo(() => markAssignedSections(tocData, findTakenIds(slots, tocData)), [slots, tocData]);
  const listed = useMemo(() => {
    const source = { questionCounts: chapterMcqMapping, sourceTocData: tocData };
    return slots.map((slot) => ({
      ...slot,
      hasNoQuestionsWarning: hasQuickScheduleSlotZeroQuestions(slot, source),
    }));
  }, [slots, chapterMcqMapping, tocData]);

  const moved = dateAction?.type === 'assignment' ? dateAction.assignment : null;
  const occupied =
    canAddToFilledDays && !moved
      ? NO_DATES
      : getOccupiedScheduleDates(slots, { excludeAssignmentId: moved?.id });
  const isFree = (date: string) =>
    isDateWithinSchedule(date, scheduleFormValues) && !occupied.has(date) && !takenDates.has(date);
  const [start, end] = [scheduleFormValues.startDate, scheduleFormValues.endDate].map(parseCourseDay);
  const hasBounds = Boolean(start && end);

  return (
    <div ref={root} className={classes.root}>
      <div className={classes.panes}>
        <div ref={treePane} className={classes.treePane}>
          <ChapterContentProvider
            value={{
              nodes,
              questionCounts: chapterMcqMapping,
              textInfo: { ...texts, scheduleMenuConfig: texts.scheduleMenuConfig ?? SCHEDULE_MENU },
              restrictAssigned: true,
              variant: 'schedule',
              style: TREE_STYLE,
              onScheduleMenuAction: callback.onScheduleMenuAction,
              onAddToDate: builder.askForDate,
            }}
          >
            <ChapterContentTree onToggleNode={doNothing} />
          </ChapterContentProvider>
        </div>
        <div className={classes.schedulePane}>
          <div className={classes.schedule} {...rowKeys}>
            <AssignmentList
              assignments={listed}
              textInfo={texts}
              selectedAssignmentId={builder.editingId}
              listItemConfig={scheduleBuilderListConfig}
              onEdit={builder.toggleEditing}
              onDeselect={builder.leaveEditing}
              onContentDrop={builder.dropContent}
              onSectionRemove={builder.removeSection}
              onRemove={builder.remove}
              onTitleChange={builder.rename}
              onDueDateClick={builder.askForOtherDate}
            />
          </div>
        </div>
      </div>
      <AssignmentDueDateModal
        open={dateAction !== null}
        assignment={moved ?? NEW_DATE}
        textInfo={{
          dueDateModalTitle: texts.addToDateModalTitle,
          dueDateModalDoneLabel: texts.addToDateModalDoneLabel,
        }}
        placeholderText={texts.datePlaceholder}
        minDate={hasBounds ? start : null}
        maxDate={hasBounds ? end : null}
        filterDate={(day) => isFree(dateTimeUtils.formatDateToStorage(day))}
        validateDueDate={(date) => {
          if (!date) return texts.startDateRequiredError ?? '';
          return isFree(date) || (texts.endDateRequiredError ?? '');
        }}
        returnStorageDate
        onClose={builder.closeDate}
        onDone={(_, date) => builder.finishDate(date)}
      />
    </div>
  );
}

function doNothing(): void {}
