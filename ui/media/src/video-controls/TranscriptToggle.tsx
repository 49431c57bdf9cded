import { FileText } from 'lucide-react';
import { useState } from 'react';

import { FilmButton } from '../controls/film/FilmButton.tsx';
import { useMediaText } from '../core/MediaTexts.tsx';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';

interface TranscriptToggleProps {
  view: VideoViewProps;
  isKeyPressed?: boolean;
}

/** Shows the transcript beside the film, in the language that it had last. */
export function TranscriptToggle({ view, isKeyPressed }: TranscriptToggleProps) {
  const text = useMediaText();
  const { transcriptProps, showTranscript } = view;
  const { transcripts, onTranscript, enableTranscripts } = transcriptProps;
  const present = view.isAudioDescSelected()
    ? transcriptProps.selectedTranscriptForAD
    : transcriptProps.selectedTranscript;
  const [last, setLast] = useState(present);
  if (present !== 'none' && present !== last) setLast(present);
  const track = transcripts.find(({ idkey }) => idkey === last) ?? transcripts[0];
  if (!enableTranscripts || !track?.idkey || !view.isControllerIconApplicable('TranscriptToggle'))
    return null;
  return (
    <FilmButton
      label={text('Transcript')}
      skin="skin1"
      isKeyPressed={isKeyPressed}
      aria-pressed={showTranscript}
      onClick={() => onTranscript(showTranscript ? 'none' : track.idkey!)}
    >
      <FileText aria-hidden size={22} />
    </FilmButton>
  );
}
