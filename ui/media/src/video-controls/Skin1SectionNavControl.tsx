import { Utilities } from '@velmora/framework/utilities';
import { ListVideo, SkipBack, SkipForward } from 'lucide-react';

import { FilmButton } from '../controls/film/FilmButton.tsx';
import { joinClasses } from '../controls/place/themes.ts';
import { pressable } from '../controls/press.ts';
import { VideoTooltip } from '../controls/tooltips/VideoTooltip.tsx';
import { useMediaText } from '../core/MediaTexts.tsx';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';
import { SECTION_LIST } from './ChapteringMenu.tsx';

import css from './navigation.module.css';

interface Skin1SectionNavControlProps {
  view: VideoViewProps;
  hide?: boolean;
  isKeyPressed?: boolean;
}

/** Steps from section to section, and between them opens the list of all. */
export function Skin1SectionNavControl({ view, hide, isKeyPressed }: Skin1SectionNavControlProps) {
  const { sectionHandler, getCurrentTime, showSelections, fullScreenMode, isMobile } = view;
  const text = useMediaText();
  if (!sectionHandler) return null;
  const current = sectionHandler.getCurrentSectionIndex(getCurrentTime) || 0;
  const total = sectionHandler.getTotalNumberOfSections() || 0;
  const readName = (index: number) =>
    Utilities.stripHtml(sectionHandler.getSectionNameByIndex(index) || undefined);
  const name = current > 0 ? readName(current - 1) : '';
  const hasSteps = view.isControllerIconApplicable('SectionNavControlBtn');
  const go = (time: number | false) => {
    if (time === false) return;
    view.jumpTo(time);
    view.handleChapterMenuList(true);
  };
  const step = { size: 36, skin: 'skin1', isKeyPressed };

  const list = (
    <button
      type="button"
      // It shows one of the list's entries, and leads to the others.
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
      role="combobox"
      aria-haspopup="listbox"
      aria-expanded={showSelections}
      aria-controls={showSelections ? SECTION_LIST : undefined}
      aria-label={`${text('OpenList')} ${current}/${total} ${name}`.trim()}
      className={joinClasses(
        css.way,
        showSelections ? 'new-ux-icon-chapter-style-selected sectionsList' : 'new-ux-icon-chapter-style',
        isKeyPressed && 'new-ux-outline-style',
        isMobile && 'mobile',
      )}
      {...pressable(view.handleSelections)}
    >
      <ListVideo aria-hidden size={22} className="chapter-list-icon-style" />
      <span>
        {current}/{total}
      </span>
      {fullScreenMode && !isMobile && name && <span className={css.name}>{name}</span>}
    </button>
  );
  return (
    <div className={joinClasses(css.steps, 'section-nav-control', hide && 'hidden')}>
      {hasSteps && (
        <div className="previous-button-wrapper">
          <FilmButton
            {...step}
            label={`Previous ${readName(current - 2)}`.trim()}
            tooltip={`${text('PrevSectionSkin1')} (Shift + p)`}
            className={joinClasses(current <= 1 && css.away)}
            onClick={() => go(sectionHandler.getPrevSectionTimestamp(getCurrentTime))}
          >
            <SkipBack aria-hidden size={20} fill="currentColor" className="skipIconSkin1" />
          </FilmButton>
        </div>
      )}
      <VideoTooltip value={showSelections ? '' : name} skin="skin1">
        {list}
      </VideoTooltip>
      {hasSteps && (
        <div className="next-button-wrapper">
          <FilmButton
            {...step}
            label={`Next ${readName(current)}`.trim()}
            tooltip={`${text('NextSectionSkin1')} (Shift + n)`}
            className={joinClasses(current >= total && css.away)}
            onClick={() => go(sectionHandler.getNextSectionTimestamp(getCurrentTime))}
          >
            <SkipForward aria-hidden size={20} fill="currentColor" className="skipIconSkin1" />
          </FilmButton>
        </div>
      )}
    </div>
  );
}
