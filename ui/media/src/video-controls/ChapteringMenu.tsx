import { Utilities } from '@velmora/framework/utilities';

import { joinClasses } from '../controls/place/themes.ts';
import { pressable } from '../controls/press.ts';
import { FilmMenu } from '../controls/settings/FilmMenu.tsx';
import { SettingsMenuHeader } from '../controls/settings/SettingsMenuHeader.tsx';
import { VideoTooltip } from '../controls/tooltips/VideoTooltip.tsx';
import { useMediaText } from '../core/MediaTexts.tsx';
import type { VideoViewProps } from '../video/core/videoViewProps.ts';

import menu from '../controls/settings/settings.module.css';
import css from './ChapteringMenu.module.css';

/** The button that opens the list names it. */
export const SECTION_LIST = 'section-list';

/** The sections of a film with the time at which each begins. The keys start at the one that plays. */
export function ChapteringMenu({ view }: { view: VideoViewProps }) {
  const { sectionHandler, getCurrentTime, fullScreenMode, isMobile } = view;
  const text = useMediaText();
  const begin = view.startTime ?? 0;
  const title = text('SectionsMenuHeader');
  const sections = (sectionHandler && sectionHandler.getSections()) || [];
  const current = sectionHandler ? sectionHandler.getCurrentSectionIndex(getCurrentTime) : false;
  return (
    <FilmMenu
      label={title}
      look="light"
      className={joinClasses(
        css.menu,
        'selections-menu',
        view.showCaption === 'none' && 'cc-overlay-selections',
      )}
      startsInList
      onClose={view.handleSelections}
      onClickAway={view.clickAwaySettings}
    >
      <SettingsMenuHeader title={title} onClose={view.handleSelections} />
      <div
        id={SECTION_LIST}
        // Its entries have a time beside their names, which those of a plain list can't.
        // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
        role="listbox"
        aria-label={title}
        className={joinClasses(
          css.list,
          fullScreenMode && (isMobile ? css.low : css.high),
          'custom-scroll-bar',
        )}
      >
        {sections.map(({ name, timestamps }, index) => {
          const [start] = timestamps ?? [];
          const isCurrent = current === index + 1;
          const label = name || text('Section');
          return (
            <VideoTooltip
              // Sections have no names of their own, and never change places.
              key={index}
              // More than two lines are cut.
              value={label.length > 58 ? Utilities.stripHtml(label) : ''}
              skin="skin1"
            >
              <button
                type="button"
                // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
                role="option"
                aria-selected={isCurrent}
                className={joinClasses(menu.row, css.entry, isCurrent && css.current, 'chaptering-menu-list')}
                {...pressable(() => start !== undefined && view.jumpToAndPlay(start))}
              >
                <span className={`${css.time} chaptering-menu-list-timestamp`}>
                  <span>
                    {Utilities.formatTime(Math.max(Utilities.convert24ToSeconds(start) - begin, 0))}
                  </span>
                </span>
                <span className={joinClasses(css.name, label.length > 30 && 'chaptering-menu-list-text')}>
                  {Utilities.textFromContent(label)}
                </span>
              </button>
            </VideoTooltip>
          );
        })}
      </div>
    </FilmMenu>
  );
}
