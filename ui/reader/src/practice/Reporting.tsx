import { withoutSecrets } from '@velmora/framework/logging';
import { lazy, Suspense, useState } from 'react';

import { BottomNotice } from '../parts/BottomNotice.tsx';
import type { BookPractice } from './BookPractice.ts';
import type { QuestionStep } from './practiceSteps.ts';
import { useText } from './texts/index.ts';

const ReportDialog = lazy(async () => ({ default: (await import('./ReportDialog.tsx')).ReportDialog }));

/** Gives the way to report a question, and what is to be drawn for that. */
export function useReporting(practice: BookPractice) {
  const say = useText();
  const [step, setStep] = useState<QuestionStep>();
  const [isOpen, setOpen] = useState(false);
  const [notice, setNotice] = useState<'reported' | 'reportFailed'>();
  const send = async (reported: QuestionStep, reasons: string[], comment: string) => {
    try {
      await practice.report(reported, reasons, comment);
      setNotice('reported');
      return true;
    } catch (error) {
      console.warn('A question was not reported:', withoutSecrets(error));
      setNotice('reportFailed');
      return false;
    }
  };
  const view = (
    <>
      <Suspense>
        {step && (
          <ReportDialog
            questionId={step.question.questionId}
            isOpen={isOpen}
            onClose={() => setOpen(false)}
            onReport={(reasons, comment) => send(step, reasons, comment)}
          />
        )}
      </Suspense>
      <BottomNotice
        open={notice !== undefined}
        message={notice && say(notice)}
        onClose={() => setNotice(undefined)}
      />
    </>
  );
  const report = (reported: QuestionStep) => {
    setStep(reported);
    setOpen(true);
  };
  return [report, view] as const;
}
