import { type RefObject, useEffect, useRef } from 'react';

import { HelperCardList } from '../help/HelperCardList.tsx';
import { HELP_KINDS } from '../help/helpKinds.table.ts';
import { listHelp } from '../help/offeredHelp.ts';
import { CorrectMark } from '../pieces/marks.tsx';
import { MarkupText } from '../pieces/MarkupText.tsx';
import { useMessage } from '../pieces/WidgetContext.tsx';
import { buildChatGptEvent, buildSelectVideoEvent } from '../report/analyticsRecords.ts';
import type { PracticeQuestionProps } from '../widgetContract.ts';
import { countChecks, isSameId } from './answers.ts';
import { mcqA11yIds } from './mcqA11yIds.ts';
import { McqCard } from './McqCard.tsx';
import { McqFeedbackRow } from './McqFeedbackRow.tsx';
import { McqQuestionContent } from './McqQuestionContent.tsx';
import { McqQuestionText } from './McqQuestionText.tsx';
import { PerfMcqOptionList } from './PerfMcqOptionList.tsx';

const LOCATION = 'eReaderContent_mcq';

/** One question with what helps to answer it. */
export function PracticeQuestion(props: PracticeQuestionProps) {
  const { questionId, headerText, questionStem, options, gradingInfo, attempts, selectedOptionId } = props;
  const { isHelpExpanded, tracking, videoAsset } = props;
  const say = useMessage();
  const { questionLabelId, helpCardsPanelId } = mcqA11yIds(questionId);
  const { hasCorrect, wrong } = countChecks(attempts, options);
  const help = { ...props, hasVantrelsAsset: videoAsset !== undefined };
  const hasHelp = listHelp(help).length > 0;
  const { headerMenuProps } = props;
  const card = useNextTry(attempts.length);
  useHelpInSight(card, props.isHelpUnlocked);

  const askTutor = (ask: () => void) => {
    props.onAnalyticsRecord(
      buildChatGptEvent({ ...tracking, location_in_app: LOCATION, initiate_point: 'practice question' }),
    );
    ask();
  };
  return (
    <div ref={card}>
      <McqCard
        questionId={questionId}
        headerText={headerText}
        gradingInfo={gradingInfo}
        headerMenuProps={
          headerMenuProps?.onAskAI
            ? { ...headerMenuProps, onAskAI: () => askTutor(headerMenuProps.onAskAI!) }
            : headerMenuProps
        }
      >
        {hasCorrect ? (
          <SolvedQuestion {...props} />
        ) : (
          <McqQuestionContent
            questionId={questionId}
            topicLabel={headerText}
            questionStem={questionStem}
            selectedOption={options.find(({ id }) => isSameId(id, selectedOptionId))}
            allOptions={options}
            currentAttempt={attempts.at(-1)}
            lastIncorrectOptionId={wrong.at(-1)?.optionId}
            selectedOptionId={selectedOptionId}
            isRestoredIncorrect={props.isRestoredIncorrect}
            isAssignedQuestion={gradingInfo !== undefined}
            assignedQuestionLabel={
              gradingInfo && say('mcqWidget.assignedQuestionIndicator', { ...gradingInfo })
            }
            onOptionSelect={props.onOptionSelect}
            onCheckAnswer={props.onCheckAnswer}
          />
        )}
        <div className="sr-only" aria-live="polite">
          <Announcement {...props} />
        </div>
        <McqFeedbackRow
          assignmentId={tracking.assignment_id ?? undefined}
          confidenceKey={props.confidenceKey}
          questionLabelId={questionLabelId}
          helpPanelId={helpCardsPanelId}
          isHelpExpanded={isHelpExpanded}
          showGetHelp={hasHelp}
          showConfidence={attempts.length > 0}
          onToggleHelp={props.onToggleHelp}
          onConfidenceKeySelected={props.onConfidenceKeySelected}
        />
        <div id={helpCardsPanelId} hidden={!isHelpExpanded || !hasHelp}>
          <HelperCardList
            {...help}
            questionLabelId={questionLabelId}
            onWatchRelatedVideo={() => {
              props.onAnalyticsRecord(
                buildSelectVideoEvent({
                  ...tracking,
                  event_label: videoAsset?.params?.title,
                  asset: videoAsset,
                }),
              );
              props.onWatchRelatedVideo();
            }}
            onAskAIStudyTool={() => askTutor(props.onAskAIStudyTool)}
          />
        </div>
      </McqCard>
    </div>
  );
}

/** A wrong answer closes the button that was pressed: the keys go back to the answers. What helps comes into sight. */
function useNextTry(checks: number) {
  const card = useRef<HTMLDivElement>(null);
  const known = useRef(checks);
  useEffect(() => {
    const isNew = checks > known.current;
    known.current = checks;
    const answer = card.current?.querySelector<HTMLElement>('[role="radio"][tabindex="0"]');
    if (!isNew || !answer) return;
    const { activeElement } = document;
    if (activeElement?.matches(':disabled') && card.current?.contains(activeElement)) answer.focus();
    const helpers = card.current?.querySelectorAll('.helper-card');
    for (const element of [helpers?.[helpers.length - 1], answer])
      element?.scrollIntoView({ block: 'nearest' });
  }, [checks]);
  return card;
}

/** The menu that opens all help stands at the top, the help itself at the end. */
function useHelpInSight(card: RefObject<HTMLElement | null>, isUnlocked: boolean) {
  const known = useRef(isUnlocked);
  useEffect(() => {
    if (isUnlocked && !known.current) {
      card.current?.querySelector('.helper-card')?.scrollIntoView({ block: 'nearest' });
    }
    known.current = isUnlocked;
  }, [card, isUnlocked]);
}

/** What changes where the keys are not: it is read out. */
function Announcement(props: PracticeQuestionProps) {
  const { attempts, options, selectedOptionId, videoAsset } = props;
  const say = useMessage();
  const { incorrect, hasCorrect } = countChecks(attempts, options);
  if (hasCorrect) return null;
  if (selectedOptionId !== null) return say('mcqWidget.optionSelectedCheckAnswerHint');
  if (incorrect === 0) return null;
  const opened = listHelp({ ...props, hasVantrelsAsset: videoAsset !== undefined })[incorrect - 1];
  const cardTitle = opened && !props.isHelpUnlocked && say(HELP_KINDS[opened].title);
  return (
    <>
      {say('mcqWidget.feedback.incorrect')}.{' '}
      {cardTitle && say('mcqWidget.incorrectHelpUnlocked', { cardTitle })}
    </>
  );
}

/** The question with the right answer, and why it is right. */
function SolvedQuestion({ questionId, questionStem, options, attempts, explanation }: PracticeQuestionProps) {
  const say = useMessage();
  const { questionTextId, questionLabelId, correctSummaryId } = mcqA11yIds(questionId);
  const { wrong } = countChecks(attempts, options);
  const summary = useRef<HTMLDivElement>(null);

  useEffect(() => {
    // The button that was pressed has gone with the open question.
    const { activeElement } = document;
    if (activeElement === document.body) summary.current?.focus();
  }, []);
  return (
    <div className="content-wrapper">
      <McqQuestionText id={questionTextId} labelId={questionLabelId} stem={questionStem} />
      <div id={correctSummaryId} ref={summary} tabIndex={-1} className="correct-summary">
        <div className="correct-summary-result">
          <CorrectMark />
          <strong>{say('mcqWidget.feedback.correct')}</strong>
          <span>
            {attempts.length} {say(attempts.length === 1 ? 'mcqWidget.attempt' : 'mcqWidget.attempts')}
          </span>
        </div>
        {explanation && <MarkupText text={explanation} />}
      </div>
      <PerfMcqOptionList
        options={options}
        correctOptionId={options.find(({ correct_choice: isRight }) => isRight === 'Yes')?.id}
        incorrectSelectedOptionIds={wrong.map(({ optionId }) => optionId)}
      />
    </div>
  );
}
