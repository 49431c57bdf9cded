import { MarkupText } from '../pieces/MarkupText.tsx';
import { useMessage } from '../pieces/WidgetContext.tsx';
import { countChecks, isCorrectId } from '../question/answers.ts';
import { PerfMcqOptionList } from '../question/PerfMcqOptionList.tsx';
import type { PerformanceReportProps } from '../widgetContract.ts';
import { buildChatGptEvent } from './analyticsRecords.ts';
import { ChatInputBox } from './ChatInputBox.tsx';
import { SummaryBanner } from './SummaryBanner.tsx';

/** How an assignment went, question by question, and somebody to talk with about it. */
export function PerformanceReport({
  questions,
  tracking,
  draft,
  onDraftChange,
  onSubmit,
  onAnalyticsRecord,
}: PerformanceReportProps) {
  const say = useMessage();
  return (
    <div className="performance-report">
      <SummaryBanner />
      <ol className="performance-report-questions">
        {questions.map(({ questionId, questionStem, options, attempts }) => (
          <li key={questionId}>
            <h2 className="mcq-question-text">
              <MarkupText text={questionStem} />
            </h2>
            <PerfMcqOptionList
              options={options}
              correctOptionId={
                attempts.length > 0 ? options.find(({ id }) => isCorrectId(id, options))?.id : undefined
              }
              incorrectSelectedOptionIds={countChecks(attempts, options).wrong.map(
                ({ optionId }) => optionId,
              )}
            />
          </li>
        ))}
      </ol>
      {onSubmit && (
        <div>
          <p aria-hidden="true">{say('feedbackWidget.chat.placeholder')}</p>
          <ChatInputBox
            draft={draft}
            onDraftChange={onDraftChange}
            onSubmit={(text) => {
              onAnalyticsRecord(buildChatGptEvent(tracking));
              onSubmit(text);
            }}
          />
        </div>
      )}
    </div>
  );
}
