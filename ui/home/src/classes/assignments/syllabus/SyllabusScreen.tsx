import Box from '@mui/material/Box';
import { checkReading, type ReadingEntry } from '@velmora/assignments/syllabus';
import { useMemo, useState } from 'react';

import { courseDatesOf } from '../../courseDates.ts';
import { Outcome } from '../../Outcome.tsx';
import { SavingForm } from '../../SavingForm.tsx';
import { useText as useClassText } from '../../texts/index.ts';
import { storedDrafts, useDraft } from '../../useDraft.ts';
import { AssignmentScreen } from '../AssignmentScreen.tsx';
import { toFreeTitle } from '../assignmentValues.ts';
import { useAssignmentChanges } from '../useAssignmentChanges.ts';
import { useShownPlace } from '../useShownPlace.ts';
import type { WayProps } from '../ways.table.ts';
import { leaveOutAssigned, type SyllabusRow, toSyllabusRow } from './readingRows.ts';
import { SyllabusList } from './SyllabusList.tsx';
import { useText } from './texts/index.ts';
import { UploadStep } from './UploadStep.tsx';

interface Reading {
  rows: readonly SyllabusRow[];
  repeated: number;
  isChanged?: boolean;
}

const readings = storedDrafts<Reading>('syllabusReading');

/** Makes assignments of the reading in a syllabus, which is checked and mended before they are created. */
export function SyllabusScreen({ room, facts, onClose }: WayProps) {
  const say = useText();
  const sayOfClass = useClassText();
  const [kept, keepReading] = useDraft(readings, room);
  const reading = useMemo(() => {
    if (!kept) return undefined;
    const rows = leaveOutAssigned(kept.rows, facts);
    return { ...kept, rows, repeated: kept.repeated + kept.rows.length - rows.length };
  }, [kept, facts]);
  const [editedId, setEditedId] = useState<string | null>(null);
  const { change, isBusy: isSaving, failure } = useAssignmentChanges(room);
  /** What has become of the question which assignments are there already. */
  const [asked, setAsked] = useState<'waiting' | 'unanswered'>();
  const isBusy = isSaving || asked === 'waiting';
  const place = useShownPlace(editedId ?? (reading ? 'list' : ''));

  const take = (entries: ReadingEntry[]) => {
    const { contents, questions, assignments } = facts;
    const { rows, repeated } = checkReading(entries, {
      tocData: contents,
      chapterMcqMapping: questions,
      assignments,
      course: courseDatesOf(room.book),
    });
    const taken = assignments.map(({ title }) => title);
    const made = rows.map((row, index) => {
      const title = toFreeTitle(row.title.trim() || say('assignment', { number: index + 1 }), taken);
      taken.push(title);
      return toSyllabusRow(row, facts, title);
    });
    keepReading({ rows: made, repeated });
  };
  const draw = () => {
    if (!reading) return <UploadStep facts={facts} onRead={take} onClose={onClose} />;

    const { rows } = reading;
    const changeRow = (id: string, edit: (row: SyllabusRow) => SyllabusRow) =>
      keepReading({
        ...reading,
        rows: rows.map((row) => (row.assignment.id === id ? edit(row) : row)),
        isChanged: true,
      });
    const changeAssignment = (id: string, changed: Partial<SyllabusRow['assignment']>) =>
      changeRow(id, ({ assignment, isSent }) => ({
        assignment: { ...assignment, ...changed },
        isChecked: true,
        isSent: isSent && false,
      }));
    const leave = () => {
      keepReading();
      onClose();
    };
    const create = async (chosen: SyllabusRow['assignment'][]) => {
      const ids = new Set(chosen.map(({ id }) => id));
      const again = new Set(rows.filter(({ isSent }) => isSent).map(({ assignment }) => assignment.id));
      const sent = {
        ...reading,
        rows: rows.map((row) => (ids.has(row.assignment.id) ? { ...row, isSent: row.isSent ?? true } : row)),
      };
      keepReading(sent);
      const isAgain = chosen.some(({ id }) => again.has(id));
      setAsked(isAgain ? 'waiting' : undefined);
      if (isAgain) {
        await room.refresh();
        setAsked(room.hasFailed ? 'unanswered' : undefined);
        if (room.hasFailed) return;
      }
      // Those that have arrived although the answer was lost may have been changed since.
      const arrived = new Set(room.facts?.assignments.map(({ id }) => id).filter((id) => again.has(id)));
      if (!(await change({ save: chosen.filter(({ id }) => !arrived.has(id)) }))) return;
      // Whoever has left and come back meanwhile may have gone on with the list: that stays.
      if (readings.get(room) === sent) keepReading();
      onClose();
    };

    const reason = asked === 'unanswered' ? 'saveUncertain' : failure;
    const edited = rows.find(({ assignment }) => assignment.id === editedId);
    if (edited) {
      const own = rows.map(({ assignment }) => assignment);
      return (
        <AssignmentScreen
          room={room}
          facts={{ ...facts, assignments: [...facts.assignments, ...own] }}
          assignment={edited.assignment}
          onSave={(assignment) => changeAssignment(assignment.id, assignment)}
          onClose={() => setEditedId(null)}
        />
      );
    }
    return (
      <>
        <SavingForm isBusy={isBusy}>
          <SyllabusList
            {...reading}
            facts={facts}
            isBusy={isBusy}
            onCheck={(id, isChecked) => changeRow(id, (row) => ({ ...row, isChecked }))}
            onDate={(id, date) => changeAssignment(id, { date })}
            onEdit={setEditedId}
            onCreate={(chosen) => void create(chosen)}
            onOtherFile={() => keepReading()}
            onBack={onClose}
            onCancel={leave}
          />
        </SavingForm>
        <Outcome isBusy={isBusy} failure={reason && sayOfClass(reason)} />
      </>
    );
  };
  return (
    <Box ref={place} tabIndex={-1} sx={{ outline: 'none' }}>
      {draw()}
    </Box>
  );
}
