import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';
import { observer } from 'mobx-react-lite';

import { selectionServices } from '../study/selectionServices.ts';
import type { BookPractice } from './BookPractice.ts';
import type { EndStep } from './practiceSteps.ts';
import { PracticeWidget } from './PracticeWidget.tsx';
import { reportRecord } from './reportRecord.ts';
import { useText } from './texts/index.ts';

interface EndOfAssignmentProps {
  practice: BookPractice;
  step: EndStep;
  titleOf: (sectionId: string) => string;
  onMove: (sectionId: string) => void;
}

/** How the assignment went; before that, the way to what is still open. */
export const EndOfAssignment = observer(function EndOfAssignment({
  practice,
  step: { key, work, isLast },
  titleOf,
  onMove,
}: EndOfAssignmentProps) {
  const say = useText();
  const questions = work.questions.map((question) => ({
    question,
    attempts: practice.attemptsAt({ question, work }),
  }));
  const open = questions.filter(({ attempts }) => attempts.length === 0).map(({ question }) => question);
  const [next] = open;
  const { askTutor } = selectionServices;
  return (
    <>
      {next && (
        <>
          <Typography>{say('openQuestions', { count: open.length })}</Typography>
          <Button variant="contained" onClick={() => onMove(next.pageId)}>
            {say('goOn', { title: titleOf(next.pageId) })}
          </Button>
        </>
      )}
      {(isLast || !next) && open.length < questions.length && (
        <PracticeWidget
          name="report"
          props={{
            questions: questions.map(({ question, attempts }) => ({
              questionId: question.questionId,
              questionStem: question.question_stem,
              options: question.options,
              attempts,
            })),
            tracking: { assignment_id: work.assignment.id },
            draft: practice.drafts.get(key),
            onDraftChange: (text) => practice.drafts.set(key, text),
            // In the student's own words.
            onSubmit: askTutor && ((text) => askTutor({ selectedText: text })),
            onAnalyticsRecord: reportRecord,
          }}
        />
      )}
    </>
  );
});
