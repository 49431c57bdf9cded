import { SkipBack, SkipForward } from 'lucide-react';

import { FilmButton } from '../controls/film/FilmButton.tsx';
import { joinClasses } from '../controls/place/themes.ts';
import { useMediaText } from '../core/MediaTexts.tsx';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';

import css from './navigation.module.css';

interface SectionSkipControlProps extends Pick<
  VideoViewProps,
  'sectionHandler' | 'getCurrentTime' | 'jumpTo' | 'handleChapterMenuList'
> {
  hide?: boolean;
}

/** Steps from section to section, and tells which one plays. */
export function SectionSkipControl(props: SectionSkipControlProps) {
  const { sectionHandler, getCurrentTime, jumpTo, handleChapterMenuList, hide } = props;
  const text = useMediaText();
  if (!sectionHandler) return null;
  const current = sectionHandler.getCurrentSectionIndex(getCurrentTime) || 0;
  const total = sectionHandler.getTotalNumberOfSections() || 0;
  const go = (time: number | false) => {
    if (time === false) return;
    jumpTo(time);
    handleChapterMenuList(true);
  };
  return (
    <div className={joinClasses(css.steps, 'section-nav-control', hide && 'hidden')}>
      <FilmButton
        size={32}
        label={text('SkipToPrevSection')}
        className={joinClasses(current <= 1 && css.away)}
        onClick={() => go(sectionHandler.getPrevSectionTimestamp(getCurrentTime))}
      >
        <SkipBack aria-hidden size={18} fill="currentColor" />
      </FilmButton>
      <span className={css.count}>
        {current} / {total}
      </span>
      <FilmButton
        size={32}
        label={text('SkipToNextSection')}
        className={joinClasses(current >= total && css.away)}
        onClick={() => go(sectionHandler.getNextSectionTimestamp(getCurrentTime))}
      >
        <SkipForward aria-hidden size={18} fill="currentColor" />
      </FilmButton>
    </div>
  );
}
