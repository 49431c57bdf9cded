import { withoutSecrets } from '@velmora/framework/logging';
import { observer } from 'mobx-react-lite';
import { lazy, Suspense, useEffect, useState } from 'react';

import { BottomNotice } from '../parts/BottomNotice.tsx';
import type { BookPractice } from './BookPractice.ts';
import type { QuestionStep } from './practiceSteps.ts';
import { useText } from './texts/index.ts';

const ReportDialog = lazy(async () => ({ default: (await import('./ReportDialog.tsx')).ReportDialog }));

/** The way to report a question. It outlasts the panel, which may close before the service has answered. */
export const Reporting = observer(function Reporting({ practice }: { practice: BookPractice }) {
  const say = useText();
  const [notice, setNotice] = useState<'reported' | 'reportFailed'>();
  const { reported } = practice;
  useEffect(() => () => practice.closeReport(), [practice]);
  const send = async (step: QuestionStep, reasons: string[], comment: string) => {
    try {
      await practice.report(step, reasons, comment);
      setNotice('reported');
      return true;
    } catch (error) {
      console.warn('A question was not reported:', withoutSecrets(error));
      setNotice('reportFailed');
      return false;
    }
  };
  return (
    <>
      <Suspense>
        {reported && (
          <ReportDialog
            questionId={reported.step.question.questionId}
            isOpen={reported.isOpen}
            onClose={() => practice.closeReport()}
            onReport={(reasons, comment) => send(reported.step, reasons, comment)}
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
});
