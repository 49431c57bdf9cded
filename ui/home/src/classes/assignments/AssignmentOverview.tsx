import Box from '@mui/material/Box';
import Typography from '@mui/material/Typography';
import { type AssignmentItem, AssignmentList, useAuthoringTexts } from '@velmora/assignments/authoring';
import { type ClassAssignment, dueAt, listPages } from '@velmora/assignments/classes';
import { ConfirmationCard, dateTimeUtils } from '@velmora/assignments/foundation';
import { DEFAULT_DUE_TIME } from '@velmora/framework/dates';
import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { useIntl } from 'react-intl';

import { Outcome } from '../Outcome.tsx';
import { toSectionAddress, useBookNavigate } from '../sectionAddress.ts';
import type { ClassTabProps } from '../tabs.table.ts';
import { useText } from '../texts/index.ts';
import { useDraft } from '../useDraft.ts';
import { findOpeningDay } from './availability.ts';
import { listItems } from './listItems.ts';
import { keptSchedules, withoutDeleted } from './schedule/keptSchedules.ts';
import { useAssignmentChanges } from './useAssignmentChanges.ts';
import { useQuestionTopics } from './useQuestionTopics.tsx';
import { findRow } from './useShownPlace.ts';

interface AssignmentOverviewProps extends ClassTabProps {
  /** Stands beside the first heading. */
  action: ReactNode;
  onEdit: (id: string) => void;
}

/** All assignments of a class: how it is doing with those that it sees, and when it will see the others. */
export function AssignmentOverview({ room, facts, action, onEdit }: AssignmentOverviewProps) {
  const say = useText();
  const texts = useAuthoringTexts();
  const intl = useIntl();
  const navigate = useBookNavigate(room.book);
  const { change, ...failed } = useAssignmentChanges(room);
  const failure = failed.failure ?? failed.missedFailure;
  const { showQuestions, questionsDialog } = useQuestionTopics(facts);
  // The question still names it while it fades.
  const [toDelete, setToDelete] = useState<ClassAssignment>();
  const [isAsking, setIsAsking] = useState(false);

  const { assignments, settings } = facts;
  const find = (id: string) => assignments.find((assignment) => assignment.id === id)!;
  const items = useMemo(() => {
    const progressTexts = {
      notstarted: say('notStarted'),
      inprogress: say('inProgress'),
      completed: say('completed'),
    };
    return listItems(facts, progressTexts).map((item, index) => {
      const opensOn = findOpeningDay(facts.assignments[index]!, settings);
      const day = opensOn && intl.formatDate(opensOn, { day: 'numeric', month: 'short' });
      return { ...item, publishStatusLabel: day ? say('opens', { date: day }) : undefined };
    });
  }, [facts, settings, say, intl]);

  // The row that had the keys goes as soon as its assignment is deleted: they go on in the next one.
  const list = useRef<HTMLDivElement>(null);
  const next = useRef<string>(undefined);
  useEffect(() => {
    if (!isAsking && next.current) findRow(list.current, next.current)?.focus({ preventScroll: true });
    next.current = undefined;
  }, [isAsking]);
  const [, keepSchedule] = useDraft(keptSchedules, room);
  const remove = async (id: string) => {
    const position = items.findIndex((item) => item.id === id);
    next.current = (items[position + 1] ?? items[position - 1])?.id;
    if (!(await change({ remove: [id] }))) return;
    // Its schedule is still there where the answer to it was lost, and would make it again.
    const schedule = withoutDeleted(keptSchedules.get(room), id);
    if (schedule) keepSchedule(schedule);
  };

  const askToDelete = (assignment: ClassAssignment) => {
    setToDelete(assignment);
    setIsAsking(true);
  };
  const listMenu = (item: AssignmentItem, hasBegun: boolean) => {
    const assignment = find(item.id);
    const [section = ''] = listPages(assignment, facts.contents);
    return [
      { id: 'edit', label: say('edit'), onClick: () => onEdit(item.id) },
      { id: 'questions', label: texts.questions, onClick: () => showQuestions(assignment) },
      {
        id: 'preview',
        label: texts.preview,
        onClick: () => void navigate(toSectionAddress(room.book, section)),
      },
      {
        id: 'delete',
        label: say('delete'),
        divider: true,
        refusal: hasBegun ? say('begun') : undefined,
        onClick: () => askToDelete(assignment),
      },
    ];
  };
  const begun = new Set(facts.attempts.map(({ assignmentId }) => assignmentId));

  const saveDay = (id: string, instant: string) => {
    const known = find(id);
    const {
      time = DEFAULT_DUE_TIME,
      timeZone = dateTimeUtils.getBrowserTimezone(),
      textbookCoverage = {},
    } = known;
    // The dialog tells the end of the day here; time and zone stay those of the assignment.
    const due = { date: dateTimeUtils.toFormDueDate(instant), time, timeZone };
    // Today that time may be over: then the day's end is meant.
    const end = dueAt(due) < new Date() && dateTimeUtils.utcToWallClock(instant, timeZone);
    void change({ save: [{ ...known, ...due, ...end, textbookCoverage }] });
  };

  const groups = [
    { title: say('open'), isOpen: true },
    { title: say('notOpen'), isOpen: false },
  ]
    .map((group) => ({
      ...group,
      items: items.filter(({ publishStatusLabel }) => group.isOpen === !publishStatusLabel),
    }))
    .filter((group) => group.items.length > 0);
  return (
    <Box ref={list} sx={{ display: 'grid', gap: 3, gridTemplateColumns: 'minmax(0, 1fr)' }}>
      {(failure || items.length === 0) && (
        <Outcome isBusy={items.length === 0} failure={failure && say(failure)} />
      )}
      {groups.map((group, position) => (
        <Box key={group.title} component="section" sx={{ display: 'grid', gap: 1 }}>
          <Box sx={{ display: 'flex', alignItems: 'center', justifyContent: 'space-between', gap: 2 }}>
            <Typography variant="subtitle1" component="h2">
              {group.title}
            </Typography>
            {position === 0 && action}
          </Box>
          <AssignmentList
            textInfo={texts}
            assignments={group.items.map((item) => ({
              ...item,
              menuItems: listMenu(item, begun.has(item.id)),
            }))}
            listItemConfig={{
              clickToEdit: true,
              showDueDateEditableIcon: true,
              showProgressBar: group.isOpen,
              showTopics: group.isOpen,
              showPublishStatus: !group.isOpen,
            }}
            onEdit={({ id }) => onEdit(id)}
            onDueDateSave={({ id }, instant) => saveDay(id, instant)}
          />
        </Box>
      ))}
      {questionsDialog}
      <ConfirmationCard
        open={isAsking}
        onClose={() => setIsAsking(false)}
        title={say('deleteTitle', { title: toDelete?.title })}
        content={say('deleteText')}
        cancelText={say('cancel')}
        confirmText={say('delete')}
        onConfirm={() => void remove(toDelete!.id)}
      />
    </Box>
  );
}
