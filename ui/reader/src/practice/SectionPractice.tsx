import Alert from '@mui/material/Alert';
import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';
import { findPath, keptAnswers } from '@velmora/assignments/classes';
import { ChevronLeft, ChevronRight } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { useMemo, useState } from 'react';

import type { BookPractice } from './BookPractice.ts';
import { DueLine } from './DueLine.tsx';
import { EndOfAssignment } from './EndOfAssignment.tsx';
import { PracticeQuestion } from './PracticeQuestion.tsx';
import { findNextSection, listSteps, type PracticeFacts, type PracticeStep } from './practiceSteps.ts';
import { useReporting } from './Reporting.tsx';
import { useText } from './texts/index.ts';
import { useSectionAtHand, useSectionPlaces } from './useSectionAtHand.ts';

interface SectionPracticeProps {
  practice: BookPractice;
  facts: PracticeFacts;
}

/** The questions of a section one by one. They stay while one is in work, wherever the reader goes. */
export const SectionPractice = observer(function SectionPractice({ practice, facts }: SectionPracticeProps) {
  const say = useText();
  const here = useSectionAtHand();
  const { goToSection } = useSectionPlaces();
  const [report, reporting] = useReporting(practice);
  const { wantedId } = practice;
  const stepsOf = (id: string) => listSteps(id, facts, wantedId, new Date());
  const isOpen = (step: PracticeStep) =>
    step.kind === 'question' && !practice.attemptsAt(step).some(({ isCorrect }) => isCorrect);
  const enter = (sectionId: string, isByPanel: boolean, all = stepsOf(sectionId)) => ({
    sectionId,
    isByPanel,
    stepKey: (all.find(isOpen) ?? all[0])?.key,
  });

  const [place, setPlace] = useState(() => enter(here, true));
  const [lastSeen, setLastSeen] = useState(here);
  const steps = useMemo(
    () => listSteps(place.sectionId, facts, wantedId, new Date()),
    [place.sectionId, facts, wantedId],
  );
  const position = Math.max(
    0,
    steps.findIndex(({ key }) => key === place.stepKey),
  );
  const step = steps[position];

  if (here !== lastSeen) {
    setLastSeen(here);
    if (here !== place.sectionId && !isInWork(practice, step)) setPlace(enter(here, false));
  }
  const titleOf = (id: string) => findPath(facts.contents, id)[0]?.title ?? '';
  const show = (by: number) => setPlace({ ...place, isByPanel: true, stepKey: steps[position + by]?.key });
  const move = (sectionId: string) => {
    setPlace(enter(sectionId, true));
    goToSection(sectionId, { keepsKeys: true });
  };

  const isElsewhere = here !== place.sectionId && stepsOf(here).length > 0;
  const unsent = keptAnswers.list().length;
  return (
    <Box sx={{ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: 2, p: 2.5 }}>
      {isElsewhere && (
        <Button size="small" sx={{ justifySelf: 'start' }} onClick={() => setPlace(enter(here, true))}>
          {say('toSection', { title: titleOf(here) })}
        </Button>
      )}
      {!step && (
        <NoQuestions next={findNextSection(here, facts, wantedId, isOpen)} titleOf={titleOf} onMove={move} />
      )}
      {step?.work && <DueLine work={step.work} />}
      {step?.kind === 'question' && (
        <PracticeQuestion
          key={step.key}
          practice={practice}
          step={step}
          isEnteredHere={place.isByPanel}
          onReport={report}
        />
      )}
      {step?.kind === 'end' && (
        <EndOfAssignment key={step.key} practice={practice} step={step} titleOf={titleOf} onMove={move} />
      )}
      {reporting}
      {unsent > 0 && <Alert severity="info">{say('unsent', { count: unsent })}</Alert>}
      {steps.length > 1 && (
        <Box
          component="nav"
          aria-label={say('steps')}
          sx={{
            position: 'sticky',
            bottom: 0,
            display: 'flex',
            alignItems: 'center',
            justifyContent: 'space-between',
            gap: 1,
            // As wide as the panel, over what scrolls below it.
            m: -2.5,
            mt: 0,
            px: 2.5,
            py: 1,
            borderTop: '1px solid',
            borderColor: 'divider',
            bgcolor: 'background.paper',
          }}
        >
          <Button startIcon={<ChevronLeft />} disabled={position === 0} onClick={() => show(-1)}>
            {say('previous')}
          </Button>
          <Typography component="output" variant="body2" color="textSecondary">
            {say('position', { number: position + 1, total: steps.length })}
          </Typography>
          <Button
            variant={step && !isOpen(step) ? 'contained' : 'text'}
            endIcon={<ChevronRight />}
            disabled={position === steps.length - 1}
            onClick={() => show(1)}
          >
            {say('next')}
          </Button>
        </Box>
      )}
    </Box>
  );
});

/** Something was chosen, or answered wrongly; or a report is being read. */
function isInWork(practice: BookPractice, step: PracticeStep | undefined): boolean {
  if (step?.kind !== 'question') return step !== undefined;
  const last = practice.attemptsAt(step).at(-1);
  return practice.viewOf(step).selectedOptionId !== null || last?.isCorrect === false;
}

interface NoQuestionsProps {
  next: string | undefined;
  titleOf: (sectionId: string) => string;
  onMove: (sectionId: string) => void;
}

function NoQuestions({ next, titleOf, onMove }: NoQuestionsProps) {
  const say = useText();
  return (
    <>
      <Typography color="textSecondary">{say('noQuestions')}</Typography>
      {next && (
        <Button variant="outlined" sx={{ justifySelf: 'start' }} onClick={() => onMove(next)}>
          {say('goOn', { title: titleOf(next) })}
        </Button>
      )}
    </>
  );
}
