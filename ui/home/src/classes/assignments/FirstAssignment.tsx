import Box from '@mui/material/Box';
import Typography from '@mui/material/Typography';
import { InfoDialog } from '@velmora/assignments/foundation';
import {
  getOnboardingSplashContent,
  ONBOARDING_SPLASH_VARIANT,
  type OnboardingActionCard,
  OnboardingSplashPage,
} from '@velmora/assignments/onboarding';
import { useMemo, useState } from 'react';

import type { ClassRoom } from '../ClassRoom.ts';
import { Outcome } from '../Outcome.tsx';
import { useText } from '../texts/index.ts';
import { useAssignmentChanges } from './useAssignmentChanges.ts';
import { type Way, WAYS } from './ways.table.ts';

const VARIANT = ONBOARDING_SPLASH_VARIANT.V2;
const CARDS = getOnboardingSplashContent(VARIANT).getStarted.actionCards;

interface FirstAssignmentProps {
  room: ClassRoom;
  onChoose: (id: Way['id']) => void;
}

/** What a class shows while nothing is assigned: the ways of making assignments, and what they are good for. */
export function FirstAssignment({ room, onChoose }: FirstAssignmentProps) {
  const say = useText();
  const { missedFailure } = useAssignmentChanges(room);
  const [isExplained, setIsExplained] = useState(false);
  const content = useMemo(
    () => ({
      getStarted: {
        title: say('getStarted'),
        actionCards: WAYS.flatMap(({ id }): OnboardingActionCard[] => {
          const card = CARDS.find((one) => one.id === id);
          return card ? [{ ...card, title: say(id), description: say(`${id}-text`) }] : [];
        }),
      },
      promotion: {
        title: say('promotion'),
        features: [say('promotion-1'), say('promotion-2'), say('promotion-3')],
        learnMoreLabel: say('learnMore'),
      },
    }),
    [say],
  );
  return (
    <>
      {missedFailure && <Outcome failure={say(missedFailure)} />}
      <OnboardingSplashPage
        config={{ variant: VARIANT }}
        content={content}
        onActionClick={(id) => onChoose(id as Way['id'])}
        onLearnMoreClick={() => setIsExplained(true)}
      />
      <InfoDialog
        open={isExplained}
        onClose={() => setIsExplained(false)}
        title={say('waysTitle')}
        content={
          <Box component="dl" sx={{ display: 'grid', gap: 2, margin: 0, '& dd': { margin: 0 } }}>
            {WAYS.map(({ id }) => (
              <div key={id}>
                <Typography component="dt" variant="subtitle1">
                  {say(id)}
                </Typography>
                <dd>{say(`${id}-text`)}</dd>
              </div>
            ))}
          </Box>
        }
        confirmText={say('understood')}
      />
    </>
  );
}
