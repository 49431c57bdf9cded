import Box from '@mui/material/Box';
import {
  type AssignmentFormValues,
  AssignmentsLayout,
  AssignmentUpdateMainComponent,
  useAuthoringTexts,
} from '@velmora/assignments/authoring';
import type { ClassAssignment } from '@velmora/assignments/classes';
import {
  coverageDuplicationUtils,
  dateTimeUtils,
  InlineActionAlert,
  type TocNode,
} from '@velmora/assignments/foundation';
import { getAssignmentTitleValidationMessages } from '@velmora/framework/assignments';
import { useMemo, useState } from 'react';
import { useIntl } from 'react-intl';
import { useNavigate } from 'react-router';

import { toSectionAddress } from '../bookContents.ts';
import type { ClassRoom } from '../ClassRoom.ts';
import { useText } from '../texts/index.ts';
import { LONGEST_TITLE, nameContent, toAssignment, toFormValues } from './assignmentValues.ts';
import { useAssignmentChanges } from './useAssignmentChanges.ts';
import { useDraft } from './useDraft.ts';
import { useQuestionTopics } from './useQuestionTopics.tsx';
import type { WayProps } from './ways.table.ts';

interface AssignmentScreenProps extends WayProps {
  /** Absent for a new one. */
  assignment?: ClassAssignment;
  /** Takes the changed assignment where the class doesn't have it yet. */
  onSave?: (assignment: Required<ClassAssignment>) => void;
}

/** What was written of a new assignment when its book was looked at. */
const drafts = new WeakMap<ClassRoom, AssignmentFormValues>();

/** Makes or changes one assignment. */
export function AssignmentScreen({ room, facts, assignment, onSave, ...props }: AssignmentScreenProps) {
  const say = useText();
  const texts = useAuthoringTexts();
  const { locale } = useIntl();
  const { assignments, attempts, contents, questions } = facts;
  const navigate = useNavigate();
  const [draft, keepDraft] = useDraft(drafts, room);
  const { change, isBusy, failure } = useAssignmentChanges(room);
  const { showQuestions, questionsDialog } = useQuestionTopics(facts);
  // An answer that was lost leads to the same assignment when it is sent again.
  const [newId, setNewId] = useState(() => crypto.randomUUID());
  const [saved, setSaved] = useState<string[]>([]);

  const id = assignment?.id;
  const editingIndex = assignments.findIndex((one) => one.id === id);
  const others = assignments.filter((one) => one.id !== id).map(({ title }) => title);
  const hasBegun = attempts.some(({ assignmentId }) => assignmentId === id);
  const timeZoneOptions = dateTimeUtils.buildTimeZoneOptions();
  const titleConfig = useMemo(
    () => ({
      ...getAssignmentTitleValidationMessages(),
      maxLength: LONGEST_TITLE,
      supportedCharRegex: String.raw`[\p{Cc}<>]`,
    }),
    [],
  );

  const onClose = () => {
    if (!assignment) keepDraft();
    props.onClose();
  };
  const preview = (chapter: TocNode, values: AssignmentFormValues) => {
    // Content that has been ticked counts as chosen on the way back.
    const hasName = values.assignmentName || values.chapters.length === 0;
    keepDraft(hasName ? values : { ...values, assignmentName: nameContent(values, contents, others) });
    void navigate(toSectionAddress(room.book, chapter.id));
  };
  const save = async (values: AssignmentFormValues, isLast: boolean) => {
    const made = toAssignment(id ?? newId, values, contents);
    if (onSave) onSave(made);
    else if (!(await change({ save: [made] }))) return;
    if (isLast) {
      onClose();
      return;
    }
    keepDraft();
    setNewId(crypto.randomUUID());
    setSaved([...saved, made.title]);
  };

  return (
    <AssignmentsLayout variant="single">
      <AssignmentUpdateMainComponent
        locale={locale}
        assignmentFormMode={assignment ? 'edit' : 'create'}
        initialValues={(!assignment && draft) || toFormValues(facts, assignment)}
        formTextInfo={{
          ...texts,
          headerTitle: assignment ? texts.editHeaderTitle : texts.headerTitle,
          scheduleMenuConfig: {
            items: [
              { id: 'questions', label: texts.questions },
              { id: 'preview', label: texts.preview },
            ],
            // Changes of a known assignment would be lost on the way.
            hiddenAlways: assignment ? ['preview'] : [],
          },
        }}
        sections={assignment && coverageDuplicationUtils.getTabularData([assignment], contents)[0]!.chapters}
        editingIndex={assignment ? editingIndex : null}
        currentAssignedList={assignments}
        addAssignmentCount={saved.length}
        onBackNavClick={onClose}
        onContentConfirmed={(values) => nameContent(values, contents, others)}
        syllabusProps={{
          tocData: contents,
          chapterMcqMapping: questions,
          timeZoneOptions,
          onScheduleMenuAction: (itemId, node, values) =>
            itemId === 'preview' ? preview(node, values) : showQuestions(node),
        }}
        assignmentConfig={{
          showBackNav: true,
          showTimeZoneField: true,
          generateTitleOnContentConfirm: !assignment,
          existingAssignmentTitles: others,
          titleValidationConfig: titleConfig,
          disableTreeViewCheckbox: hasBegun && Boolean(assignment),
        }}
        actions={[
          { id: 'cancel', text: texts.cancelLabel, variant: 'cancel', callback: onClose },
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
      <Box aria-live="polite">
        {failure ? (
          <InlineActionAlert feedbackVariant="alert" message={say(failure)} />
        ) : (
          saved.length > 0 && <InlineActionAlert message={say('saved', { title: saved.at(-1) })} />
        )}
      </Box>
      {questionsDialog}
    </AssignmentsLayout>
  );
}
