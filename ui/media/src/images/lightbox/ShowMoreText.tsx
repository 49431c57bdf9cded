import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';

import css from './ShowMoreText.module.css';

export interface ShowMoreTextProps {
  textSource?: ReactNode;
  /** Lines that show of a longer text; 0 shows them all. */
  truncateAt?: number;
  hideCaption: boolean;
}

/** A text that is cut after some lines, and opens. */
export function ShowMoreText({ textSource = '', truncateAt = 0, hideCaption }: ShowMoreTextProps) {
  const text = useMediaText();
  const content = useRef<HTMLDivElement>(null);
  const [enableFullCaption, setFull] = useState(false);
  const [showMoreLink, setShowMoreLink] = useState(false);
  const isCut = truncateAt > 0 && !enableFullCaption;

  useLayoutEffect(() => {
    const element = content.current!;
    const measure = () => setShowMoreLink(element.scrollHeight > element.clientHeight + 1);
    if (!isCut || hideCaption) return undefined;
    measure();
    // A narrower window brings more lines; fonts and formulas come late.
    const watcher = new ResizeObserver(measure);
    watcher.observe(element);
    return () => watcher.disconnect();
  }, [isCut, hideCaption, textSource]);

  const label = text(enableFullCaption ? 'ShowLess' : 'ShowMore');
  const toggle = (
    <button
      type="button"
      className={joinClasses(css.link, enableFullCaption ? 'show-less-link' : 'show-more-link')}
      aria-label={label}
      aria-expanded={enableFullCaption}
      tabIndex={hideCaption ? -1 : 0}
      onClick={() => setFull(!enableFullCaption)}
    >
      {`... ${label}`}
    </button>
  );
  return (
    <div className={joinClasses(css.text, hideCaption && css.hidden, 'show-more-text')}>
      <div
        className={joinClasses(
          'text-more-holder',
          showMoreLink && 'lineHeight',
          enableFullCaption && 'enable-full-caption',
        )}
      >
        <div
          ref={content}
          // A caption that is shown again takes the focus.
          tabIndex={-1}
          className={joinClasses(isCut && css.cut, 'caption-content')}
          style={{ WebkitLineClamp: truncateAt }}
          dir="auto"
        >
          {textSource}
        </div>
        {enableFullCaption && toggle}
        {isCut && showMoreLink && <div className="show-more-link-wrapper">{toggle}</div>}
      </div>
    </div>
  );
}
