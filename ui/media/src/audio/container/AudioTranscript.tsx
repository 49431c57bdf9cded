import { Fragment, type ReactNode } from 'react';

import type { TranscriptCue } from '../../controls/transcript/cue.ts';
import { useClipCues } from '../../controls/transcript/useClipCues.ts';
import type { AudioPlayback } from './audioPlayback.ts';

/** What a player's own transcript panel is told. */
export interface ShownTranscript {
  currentTranscription: readonly TranscriptCue[];
  /** The file's text. */
  currentTranscriptionOriginal: string | null;
  selectedTranscript: string;
  media: HTMLMediaElement;
  startTime: number | false;
  onClose: () => void;
}

export type DrawTranscript = (transcript: ShownTranscript) => ReactNode;

/** The chosen transcript of a player, in a panel of its own for each. */
export function AudioTranscript({ playback, draw }: { playback: AudioPlayback; draw: DrawTranscript }) {
  const { state, tracks, audio } = playback;
  const track = playback.getTranscripts().find(({ title }) => title === state.selectedTranscript);
  const { startTime, endTime } = state;
  const cues = useClipCues(track?.idkey ? tracks.getCues(track.idkey) : null, startTime, endTime);
  if (!track?.idkey || !cues) return null;
  return (
    <Fragment key={`${track.idkey} ${startTime} ${endTime}`}>
      {draw({
        currentTranscription: cues,
        currentTranscriptionOriginal: tracks.getText(track.idkey),
        selectedTranscript: track.title,
        media: audio,
        startTime,
        onClose: () => playback.handleTranscript(''),
      })}
    </Fragment>
  );
}
