import {
  ConfirmationCard,
  dateTimeUtils,
  InlineActionAlert,
  type TocNode,
} from '@velmora/assignments/foundation';
import {
  leaveOutAssigned,
  QuickScheduleForm,
  quickScheduleHelpers,
  QuickScheduleReviewStep,
  type QuickScheduleFormValues,
  rescheduleSlots,
  StepperShell,
  useBuilderTexts,
  useDaysOfWeek,
  useScheduleTexts,
} from '@velmora/assignments/schedule';
import { useMemo, useState } from 'react';
import { useNavigate } from 'react-router';

import { toSectionAddress } from '../../bookContents.ts';
import { courseDatesOf } from '../../courseDates.ts';
import { useText as useClassText } from '../../texts/index.ts';
import { useAssignmentChanges } from '../useAssignmentChanges.ts';
import { useDraft } from '../useDraft.ts';
import { useQuestionTopics } from '../useQuestionTopics.tsx';
import type { WayProps } from '../ways.table.ts';
import { nameSlots, type ScheduleDraft, scheduleDrafts, toAssignments } from './scheduleDraft.ts';
import { useText } from './texts/index.ts';

const { useQuickScheduleStepper, QUICK_SCHEDULE_STEP_IDS: STEPS } = quickScheduleHelpers;

interface Question {
  title: string;
  content: string;
  confirmText: string;
  cancelText: string;
  onConfirm: () => void;
}

/** Makes the assignments of a term: first their days, then what is due on each. */
export function ScheduleScreen({ room, facts, onClose }: WayProps) {
  const say = useText();
  const sayOfClass = useClassText();
  const formTexts = useScheduleTexts();
  const builderTexts = useBuilderTexts();
  const daysOfWeek = useDaysOfWeek();
  const stepper = useQuickScheduleStepper();
  const [draft, keepDraft] = useDraft(scheduleDrafts, room);
  const [question, setQuestion] = useState<Question | null>(null);
  const { change, isBusy, failure } = useAssignmentChanges(room);
  const { showQuestions, questionsDialog } = useQuestionTopics(facts);
  const navigate = useNavigate();
  const { assignments, contents, questions, settings } = facts;

  const takenDates = useMemo(() => new Set(assignments.map(({ date }) => date)), [assignments]);
  const freeContents = useMemo(() => leaveOutAssigned(contents, assignments), [contents, assignments]);
  const made = useMemo(() => (draft ? toAssignments(draft, facts) : []), [draft, facts]);
  const toTitle = (number: number) => say('assignment', { number });

  const plan = (values: QuickScheduleFormValues) => {
    const known = draft ?? { id: crypto.randomUUID(), values, slots: [] };
    const { slots, lost } =
      draft && JSON.stringify(draft.values) === JSON.stringify(values)
        ? { ...known, lost: [] }
        : rescheduleSlots(known, values, takenDates);
    const goOn = () => {
      const named = nameSlots(slots, ({ contentNodes }) => contentNodes.length > 0, assignments, toTitle);
      keepDraft({ ...known, values, slots: slots === known.slots ? slots : named });
      stepper.onStepComplete(STEPS.SCHEDULE, values);
    };
    if (lost.length === 0) {
      goOn();
      return;
    }
    setQuestion({
      title: say('lostTitle'),
      content: say('lost', { count: lost.length }),
      confirmText: say('change'),
      cancelText: say('keep'),
      onConfirm: goOn,
    });
  };

  const changeSlots = (slots: ScheduleDraft['slots']) => {
    const known = new Set(draft!.slots.map(({ id }) => id));
    keepDraft({ ...draft!, slots: nameSlots(slots, ({ id }) => known.has(id), assignments, toTitle) });
  };

  const leave = () => {
    keepDraft();
    onClose();
  };
  const save = async () => {
    if (await change({ save: made })) leave();
  };

  const finish = () => {
    const skipped = draft!.slots.length - made.length;
    if (skipped === 0) {
      void save();
      return;
    }
    setQuestion({
      title: say('skippedTitle', { count: made.length }),
      content: say('skipped', { count: skipped }),
      confirmText: say('finish'),
      cancelText: say('back'),
      onConfirm: () => void save(),
    });
  };

  const showContent = (itemId: string, node: TocNode) => {
    if (itemId === 'questions') showQuestions(node);
    else void navigate(toSectionAddress(room.book, node.id));
  };

  const cancel = () => {
    if (!draft?.slots.some(({ contentNodes }) => contentNodes.length > 0)) {
      leave();
      return;
    }
    setQuestion({
      title: say('discardTitle'),
      content: say('discardText'),
      confirmText: say('discard'),
      cancelText: say('back'),
      onConfirm: leave,
    });
  };

  return (
    <>
      <StepperShell
        {...stepper}
        title={sayOfClass('assisted-scheduling')}
        onBackNavClick={onClose}
        footerActionsStepId={STEPS.REVIEW}
        cancelButtonLabel={say('cancel')}
        finishButtonLabel={say('finish')}
        onFooterCancel={cancel}
        onFooterFinish={finish}
        disclaimer={stepper.activeStepId === STEPS.REVIEW && made.length === 0 ? say('nothingYet') : ''}
        isFinishDisabled={made.length === 0 || isBusy}
      >
        {/* Hidden, not taken down: a step forth and back keeps what is written there. */}
        <div hidden={stepper.activeStepId !== STEPS.SCHEDULE}>
          <QuickScheduleForm
            textInfo={formTexts}
            initialValues={
              draft?.values ?? { dueTime: settings?.defaultDueTime, timeZone: settings?.courseTimeZone }
            }
            daysOfWeek={daysOfWeek}
            timeZoneOptions={dateTimeUtils.buildTimeZoneOptions()}
            courseDateBounds={courseDatesOf(room.book)}
            callback={{ onCancel: cancel, onSave: plan }}
          />
        </div>
        {stepper.activeStepId === STEPS.REVIEW && draft && (
          <QuickScheduleReviewStep
            textInfo={builderTexts}
            scheduleFormValues={draft.values}
            tocData={freeContents}
            chapterMcqMapping={questions}
            assignments={draft.slots}
            takenDates={takenDates}
            callback={{ onAssignmentsChange: changeSlots, onScheduleMenuAction: showContent }}
          />
        )}
        {failure && <InlineActionAlert feedbackVariant="alert" message={say('failed')} />}
      </StepperShell>
      {questionsDialog}
      {question && <ConfirmationCard open {...question} onClose={() => setQuestion(null)} />}
    </>
  );
}
