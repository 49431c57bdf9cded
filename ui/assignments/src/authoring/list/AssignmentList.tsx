import { makeStyles } from 'tss-react/mui';

import { EmptyStateCard } from '../../foundation/cards/EmptyStateCard.tsx';
import type { DatedAssignment } from '../dueDate/AssignmentDueDateModal.tsx';
import { AssignmentDueDateModalProvider } from '../dueDate/AssignmentDueDateModalProvider.tsx';
import { AssignmentListItem, type ItemActions } from './AssignmentListItem.tsx';
import type { AssignmentItem, AssignmentListTexts, ItemConfig } from './listItem.ts';

interface AssignmentListProps extends ItemActions {
  assignments?: readonly AssignmentItem[];
  textInfo: AssignmentListTexts;
  selectedAssignmentId?: string;
  listItemConfig?: Partial<ItemConfig>;
  classes?: { list?: string };
  /** With the instant of 23:59 on the day, on clocks here. */
  onDueDateSave?: (assignment: DatedAssignment, dueDate: string) => void;
}

const useStyles = makeStyles({ name: 'AssignmentList' })({
  list: {
    display: 'grid',
    gap: 8,
    gridTemplateColumns: 'minmax(0, 1fr)',
    margin: 0,
    padding: 0,
    listStyle: 'none',
  },
});

const NO_ASSIGNMENTS: readonly AssignmentItem[] = [];

/** The assignments of a course, one below the other. */
export function AssignmentList(props: AssignmentListProps) {
  const { assignments = NO_ASSIGNMENTS, textInfo, selectedAssignmentId = '', onDueDateSave } = props;
  const { listItemConfig, classes: own, ...actions } = props;
  const { classes } = useStyles(undefined, { props: { classes: own } });
  const config = { showDate: true, showSections: true, showMenu: true, ...listItemConfig };
  if (assignments.length === 0) {
    return (
      <EmptyStateCard
        iconName="ClipboardFileIcon"
        title={textInfo.emptyStateTitle ?? ''}
        description={textInfo.emptyStateDescription}
      />
    );
  }
  const list = (
    <ul className={classes.list}>
      {assignments.map((assignment) => (
        <li key={assignment.id} data-assignment={assignment.id}>
          <AssignmentListItem
            {...actions}
            assignment={assignment}
            isSelected={assignment.id === selectedAssignmentId}
            config={config}
          />
        </li>
      ))}
    </ul>
  );
  if (!config.showAddDatePlaceholder && !config.showDueDateEditableIcon) return list;
  return (
    <AssignmentDueDateModalProvider textInfo={textInfo} onDueDateSave={onDueDateSave}>
      {list}
    </AssignmentDueDateModalProvider>
  );
}
