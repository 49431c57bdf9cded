import { dateTimeUtils, type TocNode } from '@velmora/assignments/foundation';
import {
  QuickScheduleForm,
  quickScheduleHelpers,
  QuickScheduleReviewStep,
  type QuickScheduleFormValues,
  StepperShell,
  useBuilderTexts,
  useDaysOfWeek,
  useScheduleTexts,
} from '@velmora/assignments/schedule';
import { useEffect, useEffectEvent, useState } from 'react';

import type { ClassRoom } from '../../ClassRoom.ts';
import { courseDatesOf } from '../../courseDates.ts';
import { Outcome } from '../../Outcome.tsx';
import { SavingForm } from '../../SavingForm.tsx';
import { toSectionAddress, useBookNavigate } from '../../sectionAddress.ts';
import { useText as useClassText } from '../../texts/index.ts';
import { useDraft } from '../../useDraft.ts';
import { useAssignmentChanges } from '../useAssignmentChanges.ts';
import { useQuestion } from '../useQuestion.tsx';
import { useQuestionTopics } from '../useQuestionTopics.tsx';
import type { WayProps } from '../ways.table.ts';
import { useText } from './texts/index.ts';
import { useScheduleDraft } from './useScheduleDraft.ts';

const { useQuickScheduleStepper, QUICK_SCHEDULE_STEP_IDS: STEPS } = quickScheduleHelpers;

type Days = Partial<QuickScheduleFormValues>;

/** What was chosen in the first step when its screen was left, and not gone on with. */
const chosenDays = new WeakMap<ClassRoom, Days>();

/** Makes the assignments of a term: first their days, then what is due on each. */
export function ScheduleScreen({ room, facts, onClose }: WayProps) {
  const say = useText();
  const sayOfClass = useClassText();
  const formTexts = useScheduleTexts();
  const builderTexts = useBuilderTexts();
  const daysOfWeek = useDaysOfWeek();
  const stepper = useQuickScheduleStepper();
  const schedule = useScheduleDraft(room, facts);
  const { draft, made, outdated } = schedule;
  const [chosen, keepChosen] = useDraft(chosenDays, room);
  // Whoever comes back to a schedule goes on filling its days.
  const [isOpened, setIsOpened] = useState(false);
  if (!isOpened) {
    setIsOpened(true);
    if (draft && !chosen && !schedule.isLate) stepper.onStepComplete(STEPS.SCHEDULE, draft.values);
  }
  const choose = (days: Days) => keepChosen({ ...chosen, ...days });
  const { ask, questionCard } = useQuestion();
  const { change, isBusy, failure } = useAssignmentChanges(room);
  const { showQuestions, questionsDialog } = useQuestionTopics(facts);
  const navigate = useBookNavigate(room.book);

  const plan = (values: QuickScheduleFormValues) => {
    const { next, lost } = schedule.plan(values);
    const goOn = () => {
      schedule.keep(next);
      keepChosen();
      stepper.onStepComplete(STEPS.SCHEDULE, values);
    };
    if (lost === 0) {
      goOn();
      return;
    }
    ask({
      title: say('lostTitle'),
      content: say('lost', { count: lost }),
      confirmText: say('change'),
      cancelText: say('keep'),
      onConfirm: goOn,
    });
  };

  const isFilling = stepper.activeStepId === STEPS.REVIEW;
  const close = useEffectEvent(onClose);
  // Whoever left while it was saved, and came back, is led on from here, too.
  const isOver = isFilling && !draft;
  useEffect(() => {
    if (isOver) close();
  }, [isOver]);
  const leave = () => {
    schedule.discard();
    keepChosen();
    if (!isFilling) onClose();
  };
  const save = async () => {
    const changes = { save: made, ...(outdated.length > 0 && { remove: outdated }) };
    const isSaved = await change(changes, draft!.sent);
    if (isSaved) leave();
    schedule.noteSent(isSaved);
  };

  const finish = () => {
    const skipped = draft!.slots.length - made.length;
    if (skipped === 0) {
      void save();
      return;
    }
    ask({
      title: say('skippedTitle', { count: made.length }),
      content: say('skipped', { count: skipped }),
      confirmText: say('finish'),
      cancelText: say('back'),
      onConfirm: () => void save(),
    });
  };

  const cancel = () => {
    if (!draft?.slots.some(({ contentNodes }) => contentNodes.length > 0)) {
      leave();
      return;
    }
    ask({
      title: say('discardTitle'),
      content: say('discardText'),
      confirmText: say('discard'),
      cancelText: say('back'),
      onConfirm: leave,
    });
  };

  const showContent = (itemId: string, node: TocNode) => {
    if (itemId === 'questions') showQuestions(node);
    else void navigate(toSectionAddress(room.book, node.id));
  };

  return (
    <>
      <SavingForm isBusy={isBusy}>
        <StepperShell
          {...stepper}
          title={sayOfClass('assisted-scheduling')}
          onBackNavClick={onClose}
          footerActionsStepId={STEPS.REVIEW}
          cancelButtonLabel={say('cancel')}
          finishButtonLabel={say('finish')}
          onFooterCancel={cancel}
          onFooterFinish={finish}
          disclaimer={isFilling && made.length === 0 ? say('nothingYet') : ''}
          isFinishDisabled={made.length === 0 || isBusy}
        >
          {/* Hidden, not taken down: a step forth and back keeps what is written there. */}
          <div hidden={stepper.activeStepId !== STEPS.SCHEDULE}>
            <QuickScheduleForm
              textInfo={formTexts}
              initialValues={{
                dueTime: facts.settings?.defaultDueTime,
                timeZone: facts.settings?.courseTimeZone,
                ...draft?.values,
                ...chosen,
              }}
              daysOfWeek={daysOfWeek}
              timeZoneOptions={dateTimeUtils.buildTimeZoneOptions()}
              courseDateBounds={courseDatesOf(room.book)}
              callback={{
                onCancel: cancel,
                onSave: plan,
                onDueDaysChange: (dueDays) => choose({ dueDays }),
                onDueTimeChange: (dueTime) => choose({ dueTime }),
                onTimeZoneChange: (timeZone) => choose({ timeZone }),
                onStartDateChange: (_text, _day, startDate) => choose({ startDate }),
                onEndDateChange: (_text, _day, endDate) => choose({ endDate }),
              }}
            />
          </div>
          {isFilling && draft && (
            <QuickScheduleReviewStep
              canAddToFilledDays
              textInfo={builderTexts}
              scheduleFormValues={draft.values}
              tocData={schedule.contents}
              chapterMcqMapping={facts.questions}
              assignments={draft.slots}
              takenDates={schedule.takenDates}
              callback={{ onAssignmentsChange: schedule.changeSlots, onScheduleMenuAction: showContent }}
            />
          )}
        </StepperShell>
      </SavingForm>
      <Outcome isBusy={isBusy} failure={failure && sayOfClass(failure)} />
      {questionsDialog}
      {questionCard}
    </>
  );
}
