import {
  type AssignmentFormValues,
  AssignmentsLayout,
  AssignmentUpdateMainComponent,
  useAuthoringTexts,
} from '@velmora/assignments/authoring';
import type { ClassAssignment } from '@velmora/assignments/classes';
import { dateTimeUtils } from '@velmora/assignments/foundation';
import { getAssignmentTitleValidationMessages } from '@velmora/framework/assignments';
import { useMemo, useRef, useState } from 'react';
import { useIntl } from 'react-intl';

import type { ClassRoom } from '../ClassRoom.ts';
import { listSections } from '../coveredSections.ts';
import { Outcome } from '../Outcome.tsx';
import { SavingForm } from '../SavingForm.tsx';
import { toSectionAddress, useBookNavigate } from '../sectionAddress.ts';
import { useText } from '../texts/index.ts';
import { useDraft } from '../useDraft.ts';
import {
  type AssignmentDraft,
  keepUntouched,
  leaveOutTaken,
  LONGEST_TITLE,
  nameContent,
  ODD_CHARACTERS,
  takeNews,
  toAssignment,
  toFormValues,
} from './assignmentValues.ts';
import { useAssignmentChanges } from './useAssignmentChanges.ts';
import { useQuestionTopics } from './useQuestionTopics.tsx';
import type { WayProps } from './ways.table.ts';

interface AssignmentScreenProps extends WayProps {
  /** Absent for a new one. */
  assignment?: ClassAssignment;
  /** As the class has it so far, where a change of it is on its way. */
  stored?: ClassAssignment;
  /** Takes the changed assignment where the class doesn't have it yet. */
  onSave?: (assignment: Required<ClassAssignment>) => void;
}

/** What was written when its screen was left, of a new assignment and of known ones by how these are stored. */
const drafts = new WeakMap<ClassRoom, Record<string, AssignmentDraft | undefined>>();

/** Makes or changes one assignment. */
export function AssignmentScreen({
  room,
  facts,
  assignment,
  onSave,
  onClose,
  ...props
}: AssignmentScreenProps) {
  const say = useText();
  const texts = useAuthoringTexts();
  const { locale } = useIntl();
  const { attempts, contents, questions } = facts;
  const navigate = useBookNavigate(room.book);
  const [kept, keep] = useDraft(drafts, room);
  const key = assignment ? JSON.stringify(assignment) : '';
  // One that the class has, though the answer to its saving was lost, is changed in the list: here begins the next.
  const isMade = !assignment && facts.assignments.some((one) => one.id === kept?.[key]?.id);
  const draft = isMade ? undefined : kept?.[key];
  const keepDraft = (next?: AssignmentDraft) => keep({ ...drafts.get(room), [key]: next });
  const { change, isBusy, failure } = useAssignmentChanges(room);
  const { showQuestions, questionsDialog } = useQuestionTopics(facts);
  const [newId, setNewId] = useState(() => draft?.id ?? crypto.randomUUID());
  const [saved, setSaved] = useState<string[]>([]);
  const isSettled = useRef(false);

  const id = assignment?.id ?? newId;
  const others = useMemo(() => facts.assignments.filter((one) => one.id !== id), [facts.assignments, id]);
  const titles = useMemo(() => others.map(({ title }) => title), [others]);
  const known = useMemo(() => toFormValues(facts, assignment), [facts, assignment]);
  const [first, setFirst] = useState(() => (props.stored ? toFormValues(facts, props.stored) : known));
  const readValues = (written: AssignmentFormValues) =>
    assignment ? takeNews(written, first, known) : written;
  const [left] = useState(() => draft && leaveOutTaken(draft, others, contents));
  const madeName = useRef(left?.madeName ?? '');
  const hasBegun = attempts.some(({ assignmentId }) => assignmentId === id);
  const timeZoneOptions = dateTimeUtils.buildTimeZoneOptions();
  const titleConfig = useMemo(
    () => ({
      ...getAssignmentTitleValidationMessages(),
      maxLength: LONGEST_TITLE,
      supportedCharRegex: ODD_CHARACTERS,
    }),
    [],
  );

  /** Leaves the screen for good: nothing of it waits for the person's return. */
  const finish = () => {
    isSettled.current = true;
    keepDraft();
    onClose();
  };
  /** Other content gives the assignment another name, unless somebody has written one. */
  const nameAnew = (values: AssignmentFormValues) => {
    const { assignmentName } = values;
    if (assignmentName && assignmentName !== madeName.current) return assignmentName;
    madeName.current = nameContent(values, contents, titles);
    return madeName.current;
  };
  const keepValues = (written: AssignmentFormValues) => {
    if (isSettled.current) return;
    const values = readValues(written);
    // Content that has been ticked counts as chosen on the way back.
    const hasName = assignment || values.assignmentName || values.chapters.length === 0;
    const assignmentName = hasName ? values.assignmentName : nameAnew(values);
    keepDraft({ id, values: { ...values, assignmentName }, madeName: madeName.current });
  };
  const save = async (written: AssignmentFormValues, isLast: boolean) => {
    const values = readValues(written);
    const made = toAssignment(id, values, contents);
    // Content to which students have answered stays as it is stored.
    if (hasBegun && assignment?.textbookCoverage) made.textbookCoverage = assignment.textbookCoverage;
    // What is on its way is no draft any more: whoever leaves meanwhile comes back to the next one. It may come back, too.
    isSettled.current = true;
    keepDraft();
    if (onSave) onSave(made);
    else if (!(await change({ save: [made] }))) {
      isSettled.current = false;
      // It may have arrived all the same: the news of what was changed here would be one's own.
      setFirst(keepUntouched(first, written, first));
      keepDraft({ id, values, madeName: madeName.current });
      return;
    }
    if (isLast) {
      onClose();
      return;
    }
    isSettled.current = false;
    setNewId(crypto.randomUUID());
    setSaved([...saved, made.title]);
  };

  return (
    <AssignmentsLayout variant="single">
      <SavingForm isBusy={isBusy}>
        <AssignmentUpdateMainComponent
          locale={locale}
          assignmentFormMode={assignment ? 'edit' : 'create'}
          initialValues={known}
          leftValues={draft && left?.values}
          formTextInfo={{
            ...texts,
            headerTitle: assignment ? texts.editHeaderTitle : texts.headerTitle,
            scheduleMenuConfig: {
              items: [
                { id: 'questions', label: texts.questions },
                { id: 'preview', label: texts.preview },
              ],
            },
          }}
          sections={assignment && listSections(assignment, contents)}
          currentAssignedList={others}
          addAssignmentCount={saved.length}
          onBackNavClick={onClose}
          onContentConfirmed={nameAnew}
          onLeave={keepValues}
          syllabusProps={{
            tocData: contents,
            chapterMcqMapping: questions,
            timeZoneOptions,
            onScheduleMenuAction: (itemId, node) =>
              itemId === 'preview'
                ? void navigate(toSectionAddress(room.book, node.id))
                : showQuestions(node),
          }}
          assignmentConfig={{
            showBackNav: true,
            showTimeZoneField: true,
            generateTitleOnContentConfirm: !assignment,
            existingAssignmentTitles: titles,
            titleValidationConfig: titleConfig,
            disableTreeViewCheckbox: hasBegun,
            // What a syllabus asks for is new to the class.
            acceptsPassedDueDate: !onSave,
          }}
          actions={[
            // What is on its way can't be taken back.
            { id: 'cancel', text: texts.cancelLabel, variant: 'cancel', disabled: isBusy, callback: finish },
            ...(assignment
              ? []
              : [
                  {
                    id: 'add',
                    text: texts.saveAndAddLabel,
                    variant: 'finish' as const,
                    disabled: isBusy,
                    callback: (values: AssignmentFormValues) => void save(values, false),
                  },
                ]),
            {
              id: 'save',
              text: texts.saveLabel,
              variant: 'save',
              disabled: isBusy,
              callback: (values) => void save(values, true),
            },
          ]}
        />
      </SavingForm>
      <Outcome
        isBusy={isBusy}
        failure={failure && say(failure)}
        success={saved.length > 0 ? say('saved', { title: saved.at(-1) }) : null}
      />
      {questionsDialog}
    </AssignmentsLayout>
  );
}
