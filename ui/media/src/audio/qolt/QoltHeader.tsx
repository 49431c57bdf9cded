import { Utilities } from '@velmora/framework/utilities';
import { Info, Minimize2, X } from 'lucide-react';
import { type MouseEvent, type Ref, useRef, useState } from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { joinClasses } from '../../controls/place/themes.ts';
import { useIsCutOff } from '../../controls/title/useIsCutOff.ts';
import { useTimer } from '../../controls/useTimer.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { QoltTooltip, type QoltTooltipProps } from './QoltTooltip.tsx';

import css from './QoltPlayerView.module.css';

/** How long a finger keeps the whole title open. */
const TOUCH_DELAY = 5000;

interface QoltHeaderProps {
  ref: Ref<HTMLDivElement>;
  title?: string;
  hideTitle?: boolean;
  hasMinimizeButton: boolean;
  hasCloseButton: boolean;
  onMinimize: () => void;
  onClose: (event: MouseEvent) => void;
  tooltip: Partial<QoltTooltipProps>;
  isTouch: boolean;
  deviceClasses: string;
}

export function QoltHeader(props: QoltHeaderProps) {
  const { ref, hideTitle, hasMinimizeButton, hasCloseButton, onMinimize, onClose, tooltip, isTouch } = props;
  const text = useMediaText();
  const title = props.title || text('AudioTitleForPlayer');
  const plainTitle = Utilities.stripHtml(title);
  const line = useRef<HTMLDivElement>(null);
  const isCutOff = useIsCutOff(line, title);
  const [isTouched, setIsTouched] = useState(false);
  const closeLater = useTimer();

  const openByTouch = () => {
    setIsTouched(true);
    closeLater.start(TOUCH_DELAY, () => setIsTouched(false));
  };
  const infoIcon = (
    // A picture that says the whole title, in reach of keyboard and finger.
    // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions
    <span
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
      role="img"
      // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
      tabIndex={0}
      aria-label={plainTitle}
      className={joinClasses(css.info, 'info-icon-qolt', isTouch && 'mobile-view')}
      onTouchStart={openByTouch}
      onBlur={() => setIsTouched(false)}
    >
      <Info aria-hidden size={22} />
    </span>
  );
  return (
    <div ref={ref} className={joinClasses(css.header, 'qolt-header-container')}>
      <div className={joinClasses(css.titleBox, 'qolt-audio-title-container', props.deviceClasses)}>
        {!hideTitle && (
          <div ref={line} dir="auto" className={joinClasses(css.title, 'qolt-audio-title')}>
            {Utilities.textFromContent(title)}
          </div>
        )}
      </div>
      <div className={joinClasses(css.buttons, 'qolt-audio-button-container')}>
        {isCutOff && !hideTitle && (
          <QoltTooltip {...tooltip} value={plainTitle} open={isTouch ? isTouched : undefined}>
            {infoIcon}
          </QoltTooltip>
        )}
        {hasMinimizeButton && (
          <QoltTooltip {...tooltip} value={text('Minimize')}>
            <IconButton size={44} aria-label={text('Minimize')} onClick={onMinimize}>
              <Minimize2 aria-hidden size={20} />
            </IconButton>
          </QoltTooltip>
        )}
        {hasCloseButton && (
          <QoltTooltip {...tooltip} value={text('Close')}>
            <IconButton size={44} aria-label={text('Close')} onClick={onClose}>
              <X aria-hidden size={22} />
            </IconButton>
          </QoltTooltip>
        )}
      </div>
    </div>
  );
}
