import { useState } from 'react';

import { useTimer } from './useTimer.ts';

/** Screen readers notice a text only when it changes. */
const PAUSE = 10;

/** The text of a live region, which is read out again when it repeats. */
export function useAnnouncement() {
  const [announcement, setAnnouncement] = useState('');
  const timer = useTimer();
  return {
    announcement,
    announce: (text: string) => {
      setAnnouncement('');
      timer.start(PAUSE, () => setAnnouncement(text));
    },
  };
}
