import { AudioLines } from 'lucide-react';
import { useRef } from 'react';

import { FilmButton } from '../controls/film/FilmButton.tsx';
import { useTimer } from '../controls/useTimer.ts';
import { useMediaText } from '../core/MediaTexts.tsx';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';

/** The notice comes once the other version plays. */
const NOTICE_DELAY = 100;

interface AudioDescriptionToggleProps {
  view: VideoViewProps;
  isKeyPressed?: boolean;
}

/** Switches between the film and its description: the one that was chosen last, else the first. */
export function AudioDescriptionToggle({ view, isKeyPressed }: AudioDescriptionToggleProps) {
  const text = useMediaText();
  const timer = useTimer();
  const notice = useRef<number>(undefined);
  const { audioDescriptions = [], toggleADIconState: isOn, selectedAudioDescForToggle } = view;
  const descriptions = audioDescriptions.filter((one) => !one.default);
  const described = descriptions.find(({ label }) => label === selectedAudioDescForToggle) ?? descriptions[0];
  const target = isOn ? audioDescriptions.find((one) => one.default) : described;
  if (!described || !view.isControllerIconApplicable('AudioDescriptionToggle')) return null;

  const toggle = () => {
    if (!target) return;
    view.toggleADIcon(!isOn);
    timer.stop();
    if (!isOn) {
      timer.start(NOTICE_DELAY, () => {
        notice.current = view.getEnqueueSnackbar(target.label, 'audiodescription');
      });
    } else if (notice.current !== undefined) view.closeSnackbar(notice.current);
    view.handleAudioDescs(target.src, target);
  };
  return (
    <FilmButton
      label={text('audioDescription')}
      skin="skin1"
      isKeyPressed={isKeyPressed}
      aria-pressed={isOn}
      onClick={toggle}
    >
      <AudioLines aria-hidden size={22} />
    </FilmButton>
  );
}
