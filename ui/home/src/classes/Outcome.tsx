import LinearProgress from '@mui/material/LinearProgress';
import { InlineActionAlert } from '@velmora/assignments/foundation';
import { useEffect, useRef } from 'react';

import { useText } from './texts/index.ts';

interface OutcomeProps {
  isBusy?: boolean;
  /** Why nothing came of it. */
  failure?: string | null;
  success?: string | null;
}

/** Tells what becomes of a change, where it can be seen. */
export function Outcome({ isBusy = false, failure, success }: OutcomeProps) {
  const say = useText();
  const place = useRef<HTMLDivElement>(null);
  const message = failure || success;
  useEffect(() => {
    if (message || isBusy) place.current?.scrollIntoView({ block: 'nearest' });
  }, [message, isBusy]);
  return (
    <div ref={place} aria-live="polite" style={{ scrollMarginBlock: 16 }}>
      {isBusy && (
        // Most changes are saved before it is seen.
        <LinearProgress
          aria-label={say('saving')}
          sx={{ '@keyframes appear': { from: { opacity: 0 } }, animation: 'appear 0.2s 0.6s backwards' }}
        />
      )}
      {message && <InlineActionAlert feedbackVariant={failure ? 'alert' : ''} message={message} />}
    </div>
  );
}
