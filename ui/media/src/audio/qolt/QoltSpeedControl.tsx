import { Minus, Plus } from 'lucide-react';
import {
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useRef,
} from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { useMediaPlace } from '../../controls/place/mediaPlace.ts';
import { joinClasses } from '../../controls/place/themes.ts';
import { playbackRates } from '../../controls/rates/playbackRates.table.ts';
import { useRateSteps } from '../../controls/rates/useRateSteps.ts';
import { useTimer } from '../../controls/useTimer.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { QoltTooltip, type QoltTooltipProps } from './QoltTooltip.tsx';

import buttons from '../../controls/buttons/buttons.module.css';
import css from './QoltPlayerView.module.css';

interface QoltSpeedControlProps {
  currentPlaybackRate: number;
  handlePlaybackRate: (rate: number) => void;
  isOpen: boolean;
  onOpenChange: (isOpen: boolean) => void;
  announce: (text: string) => void;
  tooltip: Partial<QoltTooltipProps>;
  isMobile: boolean;
}

/** Shows the speed, and opens the two buttons that change it. */
export function QoltSpeedControl(props: QoltSpeedControlProps) {
  const { currentPlaybackRate, handlePlaybackRate, isOpen, onOpenChange, announce, tooltip, isMobile } =
    props;
  const text = useMediaText();
  const { page } = useMediaPlace();
  const area = useRef<HTMLDivElement>(null);
  const [slower, faster] = [useRef<HTMLButtonElement>(null), useRef<HTMLButtonElement>(null)];
  const focusLater = useTimer();
  const { rate, step, isSlowest, isFastest } = useRateSteps(
    playbackRates.qolt,
    currentPlaybackRate,
    handlePlaybackRate,
  );

  const closeFromOutside = useEffectEvent((event: Event) => {
    if (!area.current?.contains(event.target as Node)) onOpenChange(false);
  });
  useEffect(() => {
    if (!isOpen) return undefined;
    const listeners = new AbortController();
    page.addEventListener('click', (event) => closeFromOutside(event), {
      signal: listeners.signal,
      capture: true,
    });
    return () => listeners.abort();
  }, [isOpen, page]);

  const change = (event: MouseEvent, by: 1 | -1) => {
    const next = step(by);
    // The keyboard's own presses are followed by the label of the speed button.
    if (!next || event.detail === 0) return;
    const index = playbackRates.qolt.indexOf(next);
    const isAtEnd = index === (by > 0 ? playbackRates.qolt.length - 1 : 0);
    const end = by > 0 ? 'Reached Maximum Speed' : 'Reached Minimum Speed';
    announce(`Speed: ${next.label} ${isAtEnd ? end : ''}`);
    if (isAtEnd) focusLater.start(100, () => (by > 0 ? slower : faster).current?.focus());
  };
  /** Tab out of the panel closes it behind the focus. */
  const closeOnTab = (isBackwards: boolean) => (event: KeyboardEvent) => {
    if (event.key === 'Tab' && event.shiftKey === isBackwards) onOpenChange(false);
  };

  const drawStep = (by: 1 | -1, isAtEnd: boolean, glyph: ReactNode) => {
    const label = text(by > 0 ? 'IncreasePlaybackSpeed' : 'DecreasePlaybackSpeed');
    return (
      <QoltTooltip {...tooltip} value={label} open={isAtEnd ? false : undefined} ariaHidden>
        <IconButton
          ref={by > 0 ? faster : slower}
          className={joinClasses(
            by > 0 ? 'qolt-audio-player-playbackRate__plusicon' : 'qolt-audio-player-playbackRate__minusicon',
            isAtEnd && 'qolt-audio-player-playbackRate__disabled',
          )}
          aria-label={label}
          aria-disabled={isAtEnd}
          onClick={(event) => change(event, by)}
          onKeyDown={closeOnTab(by < 0)}
        >
          {glyph}
        </IconButton>
      </QoltTooltip>
    );
  };

  return (
    <div ref={area} className={joinClasses(css.speed, 'qolt-playback-control-container')}>
      <QoltTooltip
        {...tooltip}
        value={text('PlaybackSpeed')}
        placement="top"
        open={isOpen ? false : undefined}
      >
        <button
          type="button"
          className={buttons.label}
          style={{ width: rate.value === 1 ? 44 : 66, height: 44 }}
          aria-label={rate.label}
          aria-expanded={isOpen}
          onClick={() => onOpenChange(!isOpen)}
          onKeyDown={isOpen ? closeOnTab(true) : undefined}
        >
          {rate.label}
        </button>
      </QoltTooltip>
      {isOpen && (
        <div
          className={joinClasses(
            css.speedPanel,
            'qolt-audio-player-playbackRate__container qolt-audio-player-playbackRate__container--visible',
            isMobile && 'mobile-view',
          )}
        >
          {drawStep(-1, isSlowest, <Minus aria-hidden size={18} />)}
          {drawStep(1, isFastest, <Plus aria-hidden size={18} />)}
        </div>
      )}
    </div>
  );
}
