import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';
import { findPath, keptAnswers } from '@velmora/assignments/classes';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';

import type { BookPractice } from './BookPractice.ts';
import { DueLine } from './DueLine.tsx';
import { EndOfAssignment } from './EndOfAssignment.tsx';
import { PracticeQuestion } from './PracticeQuestion.tsx';
import type { PracticeFacts } from './practiceSteps.ts';
import { StepBar } from './StepBar.tsx';
import { useText } from './texts/index.ts';
import { usePracticePlace } from './usePracticePlace.ts';

interface SectionPracticeProps {
  practice: BookPractice;
  facts: PracticeFacts;
}

/** The questions of a section, one at a time. */
export const SectionPractice = observer(function SectionPractice({ practice, facts }: SectionPracticeProps) {
  const say = useText();
  const { steps, position, step, isDone, isByPanel, elsewhere, next, show, move } = usePracticePlace(
    practice,
    facts,
  );
  const titleOf = (sectionId: string) => findPath(facts.contents, sectionId)[0]?.title ?? '';
  const area = useRef<HTMLDivElement>(null);
  const stepKey = step?.key;
  // Each begins at its top, however far down the panel was.
  useEffect(() => {
    area.current!.parentElement!.scrollTop = 0;
  }, [stepKey]);
  return (
    <Box
      ref={area}
      sx={{
        display: 'flex',
        flexDirection: 'column',
        gap: 2,
        boxSizing: 'border-box',
        minHeight: '100%',
        p: 2.5,
        '& > button': { alignSelf: 'start', textAlign: 'start' },
      }}
    >
      {elsewhere && (
        <Button size="small" onClick={() => move(elsewhere)}>
          {say('toSection', { title: titleOf(elsewhere) })}
        </Button>
      )}
      {!step && <Typography color="textSecondary">{say('noQuestions')}</Typography>}
      {step?.work && <DueLine work={step.work} />}
      {step?.kind === 'question' && (
        <PracticeQuestion key={step.key} practice={practice} step={step} isEnteredHere={isByPanel} />
      )}
      {step?.kind === 'end' && (
        <EndOfAssignment key={step.key} practice={practice} step={step} titleOf={titleOf} onMove={move} />
      )}
      {next && (
        <Button variant="outlined" onClick={() => move(next)}>
          {say('goOn', { title: titleOf(next) })}
        </Button>
      )}
      <StepBar
        position={position}
        total={steps.length}
        isDone={isDone}
        isNumbered={step?.work !== undefined}
        unsent={keptAnswers.list().length}
        isRefused={
          step?.kind === 'question' && practice.attemptsAt(step).some(({ id }) => keptAnswers.isRefused(id))
        }
        onShow={show}
      />
    </Box>
  );
});
