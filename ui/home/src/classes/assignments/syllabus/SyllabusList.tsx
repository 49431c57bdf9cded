import Box from '@mui/material/Box';
import { AssignmentList, useAuthoringTexts } from '@velmora/assignments/authoring';
import type { ClassFacts } from '@velmora/assignments/classes';
import {
  DashboardCard,
  dateTimeUtils,
  EmptyStateCard,
  InlineActionAlert,
  PillButton,
} from '@velmora/assignments/foundation';

import { useQuestion } from '../useQuestion.tsx';
import { describeRow, type SyllabusRow } from './readingRows.ts';
import { useText } from './texts/index.ts';

interface SyllabusListProps {
  rows: readonly SyllabusRow[];
  /** How many entries had nothing that isn't assigned already. */
  repeated: number;
  /** The instructor has worked on it. */
  isChanged?: boolean;
  facts: ClassFacts;
  isBusy: boolean;
  onCheck: (id: string, isChecked: boolean) => void;
  onDate: (id: string, date: string) => void;
  onEdit: (id: string) => void;
  onCreate: (assignments: SyllabusRow['assignment'][]) => void;
  onOtherFile: () => void;
  /** Leaves the list as it is. */
  onBack: () => void;
  onCancel: () => void;
}

const LIST_CONFIG = {
  showCheckbox: true,
  showAddDatePlaceholder: true,
  showDueDateEditableIcon: true,
  showEditButton: true,
  showPublishStatus: true,
  showMenu: false,
};

/** The assignments that a syllabus asks for, each with what it lacks. */
export function SyllabusList({ rows, repeated, facts, isBusy, onEdit, ...on }: SyllabusListProps) {
  const say = useText();
  const texts = useAuthoringTexts();
  const { ask, questionCard } = useQuestion();
  const items = rows.map((row) => describeRow(row, facts, say));
  const chosen = rows.filter((_, index) => items[index]!.checked).map(({ assignment }) => assignment);
  const incomplete = items.filter(({ isComplete }) => !isComplete).length;

  const create = () => {
    if (incomplete === 0) {
      on.onCreate(chosen);
      return;
    }
    ask({
      title: say('leftTitle'),
      content: say('left', { count: incomplete }),
      confirmText: say('create', { count: chosen.length }),
      cancelText: say('back'),
      onConfirm: () => on.onCreate(chosen),
    });
  };
  const discard = (onConfirm: () => void) => () => {
    if (!on.isChanged) {
      onConfirm();
      return;
    }
    ask({
      title: say('discardTitle'),
      content: say('discardText'),
      confirmText: say('discard'),
      cancelText: say('back'),
      onConfirm,
    });
  };

  return (
    <DashboardCard
      title={say('listTitle')}
      subTitle={rows.length > 0 ? say('listText') : undefined}
      config={{ showBackNav: true }}
      onBackNavClick={on.onBack}
    >
      <Box sx={{ display: 'grid', gap: 2, gridTemplateColumns: 'minmax(0, 1fr)' }}>
        {repeated > 0 && <InlineActionAlert message={say('repeated', { count: repeated })} />}
        {rows.length === 0 ? (
          <EmptyStateCard
            iconName="ClipboardFileIcon"
            title={say('nothingTitle')}
            description={say('nothing')}
          />
        ) : (
          <AssignmentList
            assignments={items}
            textInfo={texts}
            listItemConfig={LIST_CONFIG}
            onSelect={({ id }) => onEdit(id)}
            onEdit={({ id }) => onEdit(id)}
            onCheckboxChange={({ id }, isChecked) => {
              // What lacks something can't be created: its box leads to what is missing.
              if (items.find((item) => item.id === id)?.isComplete) on.onCheck(id, isChecked);
              else onEdit(id);
            }}
            // The dialog tells the end of the day here; time and zone stay those of the assignment.
            onDueDateSave={({ id }, instant) => on.onDate(id, dateTimeUtils.toFormDueDate(instant))}
          />
        )}
        <Box sx={{ display: 'flex', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 2 }}>
          <PillButton look="outlined" disabled={isBusy} onClick={discard(on.onOtherFile)}>
            {say('otherFile')}
          </PillButton>
          <PillButton look="outlined" disabled={isBusy} onClick={discard(on.onCancel)}>
            {say('cancel')}
          </PillButton>
          {rows.length > 0 && (
            <PillButton disabled={chosen.length === 0 || isBusy} onClick={create}>
              {say('create', { count: chosen.length })}
            </PillButton>
          )}
        </Box>
      </Box>
      {questionCard}
    </DashboardCard>
  );
}
