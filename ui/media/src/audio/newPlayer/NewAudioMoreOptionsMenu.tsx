import ClickAwayListener from '@mui/material/ClickAwayListener';
import Popper from '@mui/material/Popper';
import { findItems, moveFocus } from '@velmora/framework/keys';
import { Check, ChevronLeft } from 'lucide-react';
import { type KeyboardEvent, type MouseEvent, type ReactNode, useEffect, useRef, useState } from 'react';

import { wrapTab } from '../../controls/menus/menuKeys.ts';
import { useMediaPlace } from '../../controls/place/mediaPlace.ts';
import { joinClasses } from '../../controls/place/themes.ts';
import { playbackRates } from '../../controls/rates/playbackRates.table.ts';
import { useMediaLabel, useMediaText } from '../../core/MediaTexts.tsx';

import menu from '../../controls/menus/menus.module.css';

export interface NewAudioMoreOptionsMenuProps {
  open: boolean;
  anchorEl: Element | null;
  zIndex: number;
  currentPlaybackRate: number;
  handlePlaybackRate: (rate: number) => void;
  isMiniPlayer: boolean;
  isFullMiniPlayer: boolean;
  toggleMiniPlayer: (isMiniPlayer: boolean) => void;
  openTranscript: () => void;
  showTranscript?: boolean;
  isTranscriptApplicable: boolean;
  handleMoreOptionsClose: () => void;
  applyThemeClasses: string;
}

/** Speeds and transcript of the new player. Left by the pointer it opens again where it was. */
export function NewAudioMoreOptionsMenu(props: NewAudioMoreOptionsMenuProps) {
  const { open, anchorEl, zIndex, handleMoreOptionsClose: close, applyThemeClasses } = props;
  const { page, layer } = useMediaPlace();
  const [selectedMenu, setSelectedMenu] = useState<'main' | 'playbackRate'>('main');
  const backPress = useRef('');

  const focusButton = () => anchorEl?.querySelector('button')?.focus();
  const closeToButton = () => {
    setSelectedMenu('main');
    close();
    focusButton();
  };
  const chooseTranscript = () => {
    props.toggleMiniPlayer(true);
    close();
    // From there the transcript takes it, when the menu was used by keys.
    focusButton();
    props.openTranscript();
  };
  const isMain = selectedMenu === 'main';
  return (
    <Popper
      open={open}
      anchorEl={anchorEl}
      placement="top-end"
      container={layer ?? page.body}
      className={joinClasses('more-options__popper', applyThemeClasses)}
      style={{ zIndex: zIndex + 1000 }}
    >
      <ClickAwayListener
        onClickAway={() => {
          setSelectedMenu('main');
          close();
        }}
      >
        <div
          className={joinClasses(
            menu.list,
            'more-options',
            props.isFullMiniPlayer && 'full-mini',
            props.isMiniPlayer && 'mini',
          )}
          onMouseLeave={(event) => {
            // The main list is shorter, and slips away from under a pointer that rests.
            if (readPlace(event) !== backPress.current) close();
          }}
        >
          {isMain ? (
            <MainList
              {...props}
              onSpeed={() => setSelectedMenu('playbackRate')}
              onTranscript={chooseTranscript}
              onEscape={closeToButton}
            />
          ) : (
            <NewAudioSpeedList
              {...props}
              onBack={(event) => {
                backPress.current = readPlace(event);
                setSelectedMenu('main');
              }}
              onEscape={closeToButton}
            />
          )}
        </div>
      </ClickAwayListener>
    </Popper>
  );
}

function readPlace({ clientX, clientY }: MouseEvent): string {
  return `${clientX} ${clientY}`;
}

interface MainListProps extends Pick<
  NewAudioMoreOptionsMenuProps,
  'isTranscriptApplicable' | 'showTranscript'
> {
  onSpeed: () => void;
  onTranscript: () => void;
  onEscape: () => void;
}

function MainList({
  isTranscriptApplicable,
  showTranscript,
  onSpeed,
  onTranscript,
  onEscape,
}: MainListProps) {
  const leave = (event: KeyboardEvent) => {
    if (event.key !== 'Tab') return;
    const isLast = event.target === findItems(event.currentTarget).at(-1);
    if (event.shiftKey || !isLast) {
      wrapTab(event);
      return;
    }
    event.preventDefault();
    onEscape();
  };
  return (
    <MenuPage label="More options" onEscape={onEscape} onKeyDown={leave}>
      <button
        type="button"
        role="menuitem"
        className={joinClasses(menu.item, 'more-options__list-item')}
        onClick={onSpeed}
      >
        Playback speed
      </button>
      {isTranscriptApplicable && (
        <>
          <div className="new-audio-divider menu-divider" />
          <button
            type="button"
            role="menuitem"
            aria-disabled={Boolean(showTranscript)}
            className={joinClasses(menu.item, 'more-options__list-item')}
            onClick={showTranscript ? undefined : onTranscript}
          >
            Transcript
          </button>
        </>
      )}
    </MenuPage>
  );
}

interface NewAudioSpeedListProps extends Pick<
  NewAudioMoreOptionsMenuProps,
  'currentPlaybackRate' | 'handlePlaybackRate'
> {
  onBack: (event: MouseEvent) => void;
  onEscape: () => void;
}

function NewAudioSpeedList({
  currentPlaybackRate,
  handlePlaybackRate,
  onBack,
  onEscape,
}: NewAudioSpeedListProps) {
  const text = useMediaText();
  const nameRate = useMediaLabel();
  const heading = text('PlaybackSpeed');
  return (
    <MenuPage
      label={heading}
      onEscape={onEscape}
      onKeyDown={(event) => event.key === 'Tab' && wrapTab(event)}
    >
      <button
        type="button"
        role="menuitem"
        aria-label={heading}
        className={joinClasses(menu.item, 'playback-header playback-header-back-button')}
        onClick={onBack}
      >
        <ChevronLeft aria-hidden size={16} />
        <span className="playback-header-text">{heading}</span>
      </button>
      <div className="new-audio-divider menu-divider" />
      {playbackRates.newAudio.map(({ label, value }) => {
        const isSelected = value === currentPlaybackRate;
        return (
          <button
            key={value}
            type="button"
            role="menuitemradio"
            aria-checked={isSelected}
            className={joinClasses(menu.item, 'playrate__list-item', isSelected && 'selected')}
            onClick={() => handlePlaybackRate(value)}
          >
            <span className={menu.mark}>{isSelected && <Check aria-hidden size={16} />}</span>
            {nameRate(label)}
          </button>
        );
      })}
    </MenuPage>
  );
}

interface MenuPageProps {
  label: string;
  onEscape: () => void;
  onKeyDown: (event: KeyboardEvent) => void;
  children: ReactNode;
}

/** One page of the menu, whose first entry takes the focus. */
function MenuPage({ label, onEscape, onKeyDown, children }: MenuPageProps) {
  const list = useRef<HTMLDivElement>(null);
  useEffect(() => findItems(list.current)[0]?.focus({ preventScroll: true }), []);
  return (
    <div
      ref={list}
      role="menu"
      tabIndex={-1}
      aria-label={label}
      onKeyDown={(event) => {
        if (event.key === 'Escape') {
          event.stopPropagation();
          onEscape();
        }
        moveFocus(event);
        onKeyDown(event);
      }}
    >
      {children}
    </div>
  );
}
