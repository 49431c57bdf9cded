import { useMemo } from 'react';

import type { TranscriptCue } from './cue.ts';

/** What is said in the stretch that plays, from its first moment on; without bounds all of it. */
export function useClipCues(
  cues: readonly TranscriptCue[] | null,
  startTime: number | false = 0,
  endTime?: number | false,
): readonly TranscriptCue[] | undefined {
  return useMemo(() => {
    const begin = startTime || 0;
    const isHeard = ({ start, end }: TranscriptCue) => end > begin && start < (endTime || Infinity);
    return cues?.filter(isHeard).map((cue) => (cue.start < begin ? { ...cue, start: begin } : cue));
  }, [cues, startTime, endTime]);
}
