import { Minus, Plus } from 'lucide-react';
import { type FocusEvent, type KeyboardEvent, type ReactNode, useRef, useState } from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { joinClasses } from '../../controls/place/themes.ts';
import { playbackRates } from '../../controls/rates/playbackRates.table.ts';
import { useRateSteps } from '../../controls/rates/useRateSteps.ts';
import { AudioTooltip } from '../../controls/tooltips/AudioTooltip.tsx';
import { useMediaText } from '../../core/MediaTexts.tsx';

import buttons from '../../controls/buttons/buttons.module.css';
import css from './PellumPlaylistTree.module.css';

interface PlaylistSpeedControlProps {
  currentPlaybackRate: number;
  handlePlaybackRate: (rate: number) => void;
  onMouseEnter?: () => void;
  onMouseLeave?: () => void;
}

/** Shows the speed, and under the pointer or after a click the buttons that change it. */
export function PlaylistSpeedControl(props: PlaylistSpeedControlProps) {
  const { currentPlaybackRate, handlePlaybackRate, onMouseEnter, onMouseLeave } = props;
  const text = useMediaText();
  const [isOpen, setIsOpen] = useState(false);
  const label = useRef<HTMLButtonElement>(null);
  const { rate, step, isSlowest, isFastest } = useRateSteps(
    playbackRates.playlist,
    currentPlaybackRate,
    handlePlaybackRate,
  );

  const open = () => {
    setIsOpen(true);
    onMouseEnter?.();
  };
  const close = () => {
    setIsOpen(false);
    onMouseLeave?.();
  };
  const closeBehind = ({ currentTarget, relatedTarget }: FocusEvent) => {
    if (relatedTarget && !currentTarget.contains(relatedTarget)) close();
  };
  /** The player around it stays. */
  const closeByKey = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || !isOpen) return;
    event.preventDefault();
    label.current?.focus();
    close();
  };
  const change = (by: 1 | -1) => {
    const next = step(by);
    // The button has gone at the end of the list, and would take the focus with it.
    if (next === playbackRates.playlist.at(by > 0 ? -1 : 0)) label.current?.focus();
  };
  const drawStep = (by: 1 | -1, isAtEnd: boolean, glyph: ReactNode) => {
    const value = text(by > 0 ? 'IncreasePlaybackSpeed' : 'DecreasePlaybackSpeed');
    return (
      <AudioTooltip value={value}>
        <IconButton
          size={32}
          className={joinClasses(
            by > 0 ? 'audioplaylist-playbackRate__plusicon' : 'audioplaylist-playbackRate__minusicon',
            isAtEnd && joinClasses(css.gone, 'audioplaylist-playbackRate__hide'),
          )}
          aria-label={value}
          onClick={() => change(by)}
          onKeyDown={closeByKey}
        >
          {glyph}
        </IconButton>
      </AudioTooltip>
    );
  };

  return (
    <div
      className={joinClasses(
        css.speed,
        'audioplaylist-playbackRate__container',
        isOpen && 'audioplaylist-playbackRate__container--visible',
      )}
      onMouseEnter={open}
      onMouseLeave={close}
      onBlur={closeBehind}
    >
      {isOpen && drawStep(-1, isSlowest, <Minus aria-hidden size={16} />)}
      <AudioTooltip value={text('PlaybackSpeed')}>
        <button
          ref={label}
          type="button"
          aria-label={`${text('PlaybackSpeed')} ${rate.label}`}
          aria-expanded={isOpen}
          className={joinClasses(
            buttons.label,
            'audioplaylist-playbackRate__btn audioplaylist-playbackRate__btn-circle',
            isOpen && 'audioplaylist-playbackRate__btn-hover',
          )}
          onClick={isOpen ? close : open}
          onKeyDown={closeByKey}
        >
          {rate.label}
        </button>
      </AudioTooltip>
      {isOpen && drawStep(1, isFastest, <Plus aria-hidden size={16} />)}
    </div>
  );
}
