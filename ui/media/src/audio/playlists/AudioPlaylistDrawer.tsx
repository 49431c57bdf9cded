import { eventBus } from '@velmora/framework/bus';
import { PanelLeftClose, PanelLeftOpen, X } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { getThemeClasses, joinClasses } from '../../controls/place/themes.ts';
import { AudioTooltip } from '../../controls/tooltips/AudioTooltip.tsx';
import { getScopeClass } from '../../core/build.ts';
import { useMediaText, withMediaTexts } from '../../core/MediaTexts.tsx';
import { AudioContainer, toViewProps } from '../container/AudioContainer.tsx';
import { AUDIO_BOOK_EVENT } from '../createAudioPlayer.tsx';
import { PellumPlaylistTree } from './PellumPlaylistTree.tsx';
import type { AudioPlaylistProps } from './usePlaylistTree.ts';

import css from './AudioPlaylistDrawer.module.css';

declare global {
  interface BusTopics {
    'AUDIOPLAYLISTDRAWER-EXPAND': [];
    'AUDIOPLAYLISTDRAWER-COLLAPSE': [];
    'AUDIOPLAYLISTDRAWER-CLOSE': [];
  }
}

export interface AudioPlaylistDrawerProps extends Omit<AudioPlaylistProps, 'url' | 'ui' | 'onClose'> {
  /** Widths as in style sheets. */
  drawerWidthOpen?: string;
  drawerWidthClose?: string;
  /** The drawer stays until its host takes it away. */
  onClose?: () => void;
}

/** A playlist at the side of a page, which folds to a narrow strip. */
export const AudioPlaylistDrawer = withMediaTexts(function AudioPlaylistDrawer(
  props: AudioPlaylistDrawerProps,
) {
  const { drawerWidthOpen = '400px', drawerWidthClose = '80px', onClose, ...playlist } = props;
  const text = useMediaText();
  const [isExpanded, setIsExpanded] = useState(true);
  const [areControlsInView, setAreControlsInView] = useState(true);
  const { drawer, isSettled, unsettle } = useSettling(isExpanded);

  const foldLabel = text(isExpanded ? 'Minimize' : 'OpenPlaylist');
  const FoldGlyph = isExpanded ? PanelLeftClose : PanelLeftOpen;

  const fold = () => {
    unsettle();
    setIsExpanded(!isExpanded);
    eventBus.publish(isExpanded ? 'AUDIOPLAYLISTDRAWER-COLLAPSE' : 'AUDIOPLAYLISTDRAWER-EXPAND');
  };
  const close = () => {
    onClose?.();
    eventBus.publish('AUDIOPLAYLISTDRAWER-CLOSE');
  };
  return (
    <AudioContainer<AudioPlaylistProps>
      {...playlist}
      isMinimized={!isExpanded}
      analyticsEventData={{ ...AUDIO_BOOK_EVENT, ...props.analyticsEventData }}
    >
      {(...view) => (
        <div
          className={joinClasses(
            css.root,
            getScopeClass('audio-playlist-drawer-scope-'),
            getThemeClasses('audio-playlist', view[0]),
            'audio-playlist-drawer',
            props.beta && 'beta-version',
          )}
        >
          <aside
            ref={drawer}
            aria-label={text('DriskPlaylist')}
            className={joinClasses(css.drawer, 'audio-playlist-drawer-element')}
            style={{ width: isExpanded ? drawerWidthOpen : drawerWidthClose }}
          >
            <div
              className={joinClasses(
                css.content,
                'audio-playlist-drawer__drawer-content',
                isExpanded ? 'audio-playlist-drawer__expand-state' : 'audio-playlist-drawer__collapsed-state',
              )}
            >
              <header
                className={joinClasses(
                  css.header,
                  isExpanded ? 'audio-playlist-drawer__expanded audio-playlist-drawer__header' : css.folded,
                  !areControlsInView && joinClasses(css.low, 'audio-playlist-drawer__header--minimized'),
                )}
              >
                {isExpanded && (
                  <div className={joinClasses(css.title, 'audio-playlist-drawer__header__title-container')}>
                    <h2 className="audio-playlist-drawer__header__title">{text('DriskPlaylist')}</h2>
                  </div>
                )}
                <div className={joinClasses(css.buttons, 'audio-playlist-drawer__btns-container')}>
                  <AudioTooltip value={foldLabel}>
                    <IconButton
                      className={
                        isExpanded
                          ? 'audio-playlist-drawer__minimize-icon'
                          : 'audio-playlist-drawer__expand-icon'
                      }
                      aria-label={foldLabel}
                      onClick={fold}
                    >
                      <FoldGlyph aria-hidden size={20} />
                    </IconButton>
                  </AudioTooltip>
                  {isExpanded && (
                    <AudioTooltip value={text('ClosePlaylist')}>
                      <IconButton
                        className="audio-playlist-drawer__close-icon"
                        aria-label={text('ClosePlaylist')}
                        onClick={close}
                      >
                        <X aria-hidden size={20} />
                      </IconButton>
                    </AudioTooltip>
                  )}
                </div>
              </header>
              <PellumPlaylistTree
                {...toViewProps(...view)}
                renderAudioInfo={isSettled}
                onScrolledPastAudioControls={setAreControlsInView}
              />
            </div>
          </aside>
        </div>
      )}
    </AudioContainer>
  );
});

/** Whether the drawer has its new width; a line that still changes its length can't be measured. */
function useSettling(isExpanded: boolean) {
  const drawer = useRef<HTMLElement>(null);
  const [isSettled, setIsSettled] = useState(true);
  useEffect(() => {
    let isCurrent = true;
    const moves = drawer.current?.getAnimations() ?? [];
    void Promise.allSettled(moves.map(({ finished }) => finished)).then(() => {
      if (isCurrent) setIsSettled(true);
    });
    return () => {
      isCurrent = false;
    };
  }, [isExpanded]);
  return { drawer, isSettled, unsettle: () => setIsSettled(false) };
}
