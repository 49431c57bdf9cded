import { type Confidence, findPath } from '@velmora/assignments/classes';
import { useRemediation } from '@velmora/assignments/insights';
import { observer } from 'mobx-react-lite';
import { lazy, Suspense, useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { selectionServices } from '../study/selectionServices.ts';
import { type BookPractice, findChannel } from './BookPractice.ts';
import type { QuestionStep } from './practiceSteps.ts';
import { PracticeWidget } from './PracticeWidget.tsx';
import { reportRecord } from './reportRecord.ts';
import { askTutor } from './tutorText.ts';
import { useSectionPlaces } from './useSectionAtHand.ts';

const HelpFilms = lazy(async () => ({ default: (await import('./HelpFilms.tsx')).HelpFilms }));

const CONFIDENCES = { great: 'great', okay: 'okay', needsWork: 'needsreview' } as const satisfies Record<
  string,
  Confidence
>;

/** What a section can show besides text, by how it is found in its page. */
const MEDIA: Readonly<Record<string, string>> = { image: 'figure img, figure svg', video: 'video' };

interface PracticeQuestionProps {
  practice: BookPractice;
  step: QuestionStep;
  /** The student came to it in the panel, not by turning a page. */
  isEnteredHere: boolean;
}

/** One question, drawn by the practice bundle; its state is the reader's. */
export const PracticeQuestion = observer(function PracticeQuestion(props: PracticeQuestionProps) {
  const { practice, step, isEnteredHere } = props;
  const { question, work } = step;
  const { book } = useBookSession();
  const { findPage, goToSection } = useSectionPlaces();
  const [showsFilms, setShowsFilms] = useState(false);

  const path = findPath(practice.facts?.contents, question.pageId);
  const [section, chapter] = [path[0]?.title ?? '', path.at(-1)?.title ?? ''];
  const channel = findChannel(book.details.bookId);
  const remediation = useRemediation(channel, {
    label: section,
    chapterTitle: path.length > 1 ? chapter : '',
  });
  const films = remediation.assets?.filter(({ type }) => remediation.type.video.includes(type)) ?? [];

  const attempts = practice.attemptsAt(step);
  const [restored] = useState(() => (isEnteredHere ? attempts.length : 0));
  const last = attempts.at(-1);
  const rating = attempts.findLast(({ confidence }) => confidence)?.confidence;
  const { askTutor: tutor } = selectionServices;
  const ask = () => {
    practice.noteHelp(step, 'ai');
    askTutor(question.question_stem);
  };
  const page = findPage(question.pageId);
  const media = Object.keys(MEDIA).filter((kind) => page?.querySelector(MEDIA[kind]!));
  const view = practice.viewOf(step);
  const number = work ? work.questions.indexOf(question) + 1 : 0;
  return (
    <>
      <PracticeWidget
        name="question"
        props={{
          questionId: question.questionId,
          headerText: section,
          questionStem: question.question_stem,
          options: question.options,
          explanation: question.explanation,
          gradingInfo: work && { current: number, total: work.questions.length },
          headerMenuProps: {
            onAskAI: tutor && ask,
            // The right answer has opened it all, too.
            onUnlockHelp:
              view.isHelpUnlocked || attempts.some(({ isCorrect }) => isCorrect)
                ? undefined
                : () => practice.changeView(step, { isHelpUnlocked: true, isHelpExpanded: true }),
            onReportQuestion: practice.classOf(step) && (() => practice.openReport(step)),
          },
          attempts,
          selectedOptionId: view.selectedOptionId,
          isRestoredIncorrect: restored > 0 && attempts.length === restored && !last?.isCorrect,
          isHelpExpanded: view.isHelpExpanded,
          isHelpUnlocked: view.isHelpUnlocked,
          evidence: ['text', ...media].map((mediaType) => ({ mediaType })),
          enabledHelpOptions: [
            'reading',
            ...(channel ? (['video'] as const) : []),
            ...(tutor ? (['ai'] as const) : []),
          ],
          isModuleDataLoaded: !remediation.isLoading,
          videoAsset: films[0],
          confidenceKey: (Object.keys(CONFIDENCES) as (keyof typeof CONFIDENCES)[]).find(
            (key) => CONFIDENCES[key] === rating,
          ),
          tracking: {
            assignment_id: work?.assignment.id ?? null,
            question_id: question.questionId,
            channel_id: channel,
            topic: section,
          },
          onOptionSelect: (id) => practice.changeView(step, { selectedOptionId: String(id) }),
          onCheckAnswer: (id) => practice.answer(step, String(id)),
          onToggleHelp: () => practice.changeView(step, { isHelpExpanded: !view.isHelpExpanded }),
          onConfidenceKeySelected: (key) => practice.rate(step, CONFIDENCES[key]),
          onRereadRelevantText: (mediaType) => {
            practice.noteHelp(step, 'reading');
            goToSection(question.pageId, { selector: MEDIA[mediaType] });
          },
          onWatchRelatedVideo: () => {
            practice.noteHelp(step, 'video');
            setShowsFilms(true);
          },
          onAskAIStudyTool: ask,
          onAnalyticsRecord: reportRecord,
        }}
      />
      <Suspense>
        {showsFilms && (
          <HelpFilms
            title={section}
            films={films}
            remediation={remediation}
            onClose={() => setShowsFilms(false)}
          />
        )}
      </Suspense>
    </>
  );
});
