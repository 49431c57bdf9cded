import { useEffect, useEffectEvent, useMemo, useState } from 'react';

import { type Fit, fitPicture } from '../../controls/markup/fitPicture.ts';
import { useBoxSize } from '../../controls/place/useBoxSize.ts';
import { pressable } from '../../controls/press.ts';
import { VideoTooltip } from '../../controls/tooltips/VideoTooltip.tsx';
import type { InteractiveMarkup, MarkupButton } from '../../core/markup/interactiveMarkup.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { MediaMessageId } from '../../core/messages/mediaMessages.ts';
import type { VideoViewProps } from '../core/videoViewProps.ts';
import { ChapterListMenu } from './ChapterListMenu.tsx';
import { findSectionTargets, findShownButtons, listButtons, listSectionTimes } from './clipButtons.ts';
import { PauseTimeForm } from './PauseTimeForm.tsx';

import css from './ClipNavButtons.module.css';

/** What the markup puts over the picture: the list of chapters, a form for pauses, and buttons. */
export function ClipNavButtons({ view }: { view: VideoViewProps }) {
  const {
    chapteringMarkup,
    showChapterMenu,
    enableOnscreenButtons = true,
    isControllerIconApplicable,
  } = view;
  const [isMenuOpen = beginsWithChapters(view), setIsMenuOpen] = useState<boolean>();
  if (!chapteringMarkup || !showChapterMenu || !enableOnscreenButtons) return null;
  return (
    <>
      {view.enableChapteringMenu && (
        <ChapterListMenu
          menuList={view.chapteringMenu}
          jumpToAndPlay={view.jumpToAndPlay}
          fullScreenMode={view.fullScreenMode}
          isHidden={view.hideChapterMenuList}
          open={isMenuOpen}
          onToggle={setIsMenuOpen}
          onBeforeMenuOpen={view.onBeforeMenuOpen}
          onAfterMenuOpen={view.onAfterChapterMenuOpen}
          onAfterMenuClose={view.onAfterChapterMenuClose}
          onAfterMenuCloseWithoutChapterSelection={view.onAfterMenuCloseWithoutChapterSelection}
          onMenuMouseEnter={view.onChapterMenuMouseEnter}
          onMenuMouseLeave={view.onChapterMenuMouseLeave}
        />
      )}
      {view.enableChapteringPauseTime && isControllerIconApplicable('PauseTime') && (
        <PauseTimeForm
          chapteringMarkup={chapteringMarkup}
          pauseTimeHandler={view.pauseTimeHandler}
          fullScreenMode={view.fullScreenMode}
          playing={view.isPlaying}
          getDuration={view.getDuration}
          videoLoaded={view.isVideoLoaded}
        />
      )}
      {view.enableChapteringScreenButtons && !view.isMobile && isControllerIconApplicable('ClipNav') && (
        <ScreenButtons
          view={view}
          markup={chapteringMarkup}
          openMenu={() => {
            setIsMenuOpen(true);
            // The big button gives way to it, as it does to the list's own.
            view.onAfterChapterMenuOpen();
          }}
        />
      )}
    </>
  );
}

/** Pixels from the top of the picture to the list, and those of a row of two chapters. */
const LIST_TOP = 106;
const ROW = 49;

/** Films with a button that leads back to the list begin with it, unless it would cover the way to play. */
function beginsWithChapters({ chapteringMarkup, chapteringMenu, videoElementWrapper }: VideoViewProps) {
  const hasWayBack = chapteringMarkup?.navigation.clipnav?.buttons?.some(({ prop }) => prop === 'Main');
  const listEnd = LIST_TOP + Math.ceil((chapteringMenu || []).length / 2) * ROW;
  return Boolean(hasWayBack && videoElementWrapper && listEnd < videoElementWrapper.clientHeight / 2 - 40);
}

interface ScreenButtonsProps {
  view: VideoViewProps;
  markup: InteractiveMarkup;
  openMenu: () => void;
}

/** At the places that the markup names, wherever the picture lies. */
function ScreenButtons({ view, markup, openMenu }: ScreenButtonsProps) {
  const { videoElementWrapper: place, getCurrentTime, jumpTo } = view;
  const buttons = useMemo(() => listButtons(markup), [markup]);
  const times = useMemo(() => listSectionTimes(markup), [markup]);
  const [{ shown, second }, setShown] = useState(() => {
    const now = Math.floor(getCurrentTime());
    return { shown: findShownButtons(buttons, { shown: new Set(), times, before: now, now }), second: now };
  });
  const size = useBoxSize(place);

  const follow = useEffectEvent(() => {
    const now = Math.floor(getCurrentTime());
    if (!Number.isFinite(now)) return;
    setShown({ shown: findShownButtons(buttons, { shown, times, before: second, now }), second: now });
  });
  useEffect(() => {
    const timer = setInterval(() => follow(), 1000);
    return () => clearInterval(timer);
  }, []);

  const act = (button: MarkupButton) => {
    const targets = findSectionTargets(times, getCurrentTime());
    if (button.prop === 'Main') {
      view.onBeforeMenuOpen();
      jumpTo(0);
      openMenu();
      view.handleChapterMenuList(false);
    } else if (button.prop === 'Custom') {
      if (button.backbtnseektime) jumpTo(button.backbtnseektime);
    } else {
      const target = button.prop === 'left' ? targets.left : targets.right;
      if (target !== undefined) jumpTo(target);
    }
  };
  return buttons.map(
    (button, index) =>
      shown.has(index) && (
        <ScreenButton
          // The position is a button's identity.
          key={index}
          id={`clipnav_button_${index}`}
          button={button}
          fit={fitPicture(size, markup.navigation.clipnav)}
          onPress={() => act(button)}
        />
      ),
  );
}

const KINDS: Record<string, { tip: MediaMessageId; label?: string }> = {
  left: { tip: 'PreviousSection', label: '<' },
  right: { tip: 'NextSection', label: '>' },
  Main: { tip: 'MenuIcon' },
  Custom: { tip: 'RestartIcon' },
};

interface ScreenButtonProps {
  id: string;
  button: MarkupButton;
  fit: Fit;
  onPress: () => void;
}

function ScreenButton({ id, button, fit, onPress }: ScreenButtonProps) {
  const text = useMediaText();
  const { prop = '', value, xvalue, yvalue, width, height, bgcolor, fgcolor, border } = button;
  const kind = KINDS[prop]!;
  const toPlace = (pixels: string | undefined, offset: number) =>
    pixels === undefined ? undefined : readPixels(pixels) * fit.scale + offset;
  return (
    <VideoTooltip value={text(kind.tip)}>
      <button
        id={id}
        type="button"
        className={css.button}
        aria-label={kind.label ? text(kind.tip) : undefined}
        style={{
          left: toPlace(xvalue, fit.widthOffset),
          top: toPlace(yvalue, fit.heightOffset),
          width: readPixels(width) || undefined,
          height: readPixels(height) || undefined,
          backgroundColor: bgcolor,
          color: fgcolor,
          border: border ? `1px solid ${bgcolor ?? 'currentcolor'}` : undefined,
          ...(prop === 'Main' && { fontWeight: 700, fontSize: 16 }),
        }}
        {...pressable(onPress)}
      >
        {kind.label ?? value}
      </button>
    </VideoTooltip>
  );
}

function readPixels(text = ''): number {
  return Number.parseInt(text, 10) || 0;
}
