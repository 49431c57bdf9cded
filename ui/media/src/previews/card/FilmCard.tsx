import { Utilities } from '@velmora/framework/utilities';
import { useEffect, useEffectEvent, useId, useRef, useState } from 'react';

import { FullView } from '../../controls/fullView/FullView.tsx';
import { FilmPair } from '../miniPlayer/filmPair.ts';
import { MiniPlayerPopover } from '../miniPlayer/MiniPlayerPopover.tsx';
import { useMiniPlayer } from '../miniPlayer/useMiniPlayer.ts';
import type { CardPlayer } from './cardPlayer.ts';
import type { CardPlayback, FilmCard as Card, FilmCardProps } from './cardProps.ts';
import { ClosedCard } from './ClosedCard.tsx';
import { CardWrapper, nameBox } from './containers.tsx';
import { focusPlayer } from './focusPlayer.ts';
import { PreferenceStore } from './preferenceStore.ts';
import { scrollToFilm } from './scrollToFilm.ts';
import { useFullView } from './useFullView.ts';
import { useSizeClass } from './useSizeClass.ts';

/** One film in a page, with its full view and its mini player, whatever player it has. */
export function FilmCard({ player, ...host }: FilmCardProps & { player: CardPlayer }) {
  const [ownStore] = useState(() => new PreferenceStore());
  const card = { embeddedMode: true, preferenceStore: ownStore, ...host };
  const { data, embeddedMode, standAloneMode, miniPlayerOnly = false, playCbk } = card;
  const isModal = !embeddedMode;
  const id = useId();
  const [wrapper, setWrapper] = useState<HTMLElement | null>(null);
  const [box, setBox] = useState<HTMLElement | null>(null);
  const opener = useRef<HTMLButtonElement>(null);
  const [films] = useState(() => new FilmPair());

  const view = useFullView(card, player, films);
  const mini = useMiniPlayer(card, films, {
    isPlaced: box !== null,
    onReturn(scrolls) {
      if (standAloneMode) view.handleFullScreen();
      if (!scrolls || !box) return;
      scrollToFilm(box);
      focusPlayer(box);
    },
  });
  const sizeClass = useSizeClass(wrapper, view.isOpen || miniPlayerOnly, card.debugModeApplicable);
  // A closed film loads nothing, and one that was open waits where it was left.
  const [wasOpen, setWasOpen] = useState(view.isOpen);
  if (view.isOpen && !wasOpen) setWasOpen(true);

  useHandle(card, films, {
    isFullScreenOpen: () => view.isOpen,
    handleFullScreen: view.handleFullScreen,
    scrollToViewPort: () => box && scrollToFilm(box),
  });

  const film = data && data.src ? data : undefined;
  const hasMain = film && !miniPlayerOnly && (embeddedMode || wasOpen);
  /** Whether the film could play in a small player, be it this card's or the window's. */
  const canMove =
    film &&
    embeddedMode &&
    !card.showOnlyEssential &&
    !card.showOnlyPlayPause &&
    !Utilities.youtubeUrl(film.src);
  const hasMini =
    canMove && (card.enableMiniPlayer || mini.isOpen) && (!card.decoupleMiniPlayer || miniPlayerOnly);
  const { Player } = player;
  const shared = {
    ...card,
    onClose: () => view.handleFullScreen(),
    isMiniPlayerOpen: mini.isOpen,
    exitMiniPlayer: mini.handleMiniPlayerExit,
    exitMiniPlayerToLaunchQuiz: mini.handleMiniPlayerExitToLaunchQuiz,
    closeMiniPlayer: mini.handleMiniPlayerClose,
  };
  const open = () => {
    opener.current?.focus({ preventScroll: true });
    view.handleFullScreen();
    films.main?.play();
  };
  const takeMain = (playback?: CardPlayback) => {
    films.take('main', playback);
    if (!playback || !isModal) return;
    // From the next time on the player notices by itself.
    playback.dispatchEvent('Open Video Player');
    focusPlayer(box);
  };
  useEffect(() => {
    if (isModal && view.isOpen) focusPlayer(box);
  }, [isModal, view.isOpen, box]);

  if (!film && player.isNothingWithoutFilm) return null;
  return (
    <CardWrapper
      getRef={setWrapper}
      player={player}
      card={card}
      id={id}
      isFull={view.isOpen}
      isLoading={!film && !miniPlayerOnly}
      hasPlayer={embeddedMode && !miniPlayerOnly}
    >
      {hasMain && (
        <FullView
          getRef={setBox}
          isOpen={view.isOpen}
          onLeave={view.leave}
          enableNativeFullScreen={card.enableNativeFullScreen ?? player.enableNativeFullScreen}
          data-video-preview-id={id}
          className={nameBox({ player, card, isFull: view.isOpen, sizeClass })}
          style={styleBox(card, player)}
        >
          <Player
            {...shared}
            data={film}
            getRef={takeMain}
            playCbk={(event, ...facts) => {
              if (event === 'play') mini.noticeReturn();
              playCbk?.(event, ...facts);
            }}
            sizeClass={sizeClass}
            autoPlay={card.autoPlay || (isModal && view.isOpen)}
            fullScreenMode={view.isOpen}
            onFullScreen={view.handleFullScreen}
            enableMiniPlayer={canMove && card.enableMiniPlayer}
            launchMiniPlayer={mini.handleMiniPlayerLaunch}
            tooltipContainer={box}
          />
        </FullView>
      )}
      {hasMini && (
        <MiniPlayerPopover open={mini.isOpen} bottomOffset={card.bottomOffsetMiniPlayer} fixedHeight>
          <div
            data-video-preview-id={id}
            className={nameBox({
              player,
              card: { showOnlyEssential: player.hasEssentialMiniPlayer },
              isFull: false,
            })}
          >
            <Player
              {...shared}
              data={film}
              getRef={(playback) => films.take('mini', playback)}
              playCbk={(event, ...facts) => {
                if (event === 'play') mini.noticePlaying(true);
                if (event === 'pause' || event === 'ended') mini.noticePlaying(false);
                playCbk?.(event, ...facts);
              }}
              miniPlayer
              suppressRegistry
              fitToParent
              autoPlay={false}
              fullScreenMode={false}
              enableTranscripts={false}
              showOnlyEssential={player.hasEssentialMiniPlayer}
            />
          </div>
        </MiniPlayerPopover>
      )}
      {film && isModal && (
        <ClosedCard data={film} player={player} watched={view.watched} getRef={opener} onOpen={open} />
      )}
    </CardWrapper>
  );
}

/** Gives the host what it can do with the card, as long as that is there. */
function useHandle(
  { getRef }: FilmCardProps,
  films: FilmPair,
  view: Pick<Card, 'isFullScreenOpen' | 'handleFullScreen' | 'scrollToViewPort'>,
): void {
  const handOver = useEffectEvent((card?: Card) => getRef?.(card));
  const latest = useRef(view);
  useEffect(() => {
    latest.current = view;
  });
  useEffect(() => {
    handOver({
      play: () => films.main?.play(),
      pause: () => films.main?.pause(),
      stop: () => films.main?.stop(),
      seekTo: (seconds) => films.main?.seekTo(seconds),
      getCurrentTime: () => films.main?.getCurrentTime() ?? false,
      volume(level) {
        if (Number.isNaN(Number.parseFloat(String(level)))) return films.main?.getVolume();
        films.main?.setVolume(String(level));
        return undefined;
      },
      mute: () => films.main?.mute(),
      unmute: () => films.main?.unmute(),
      isFullScreenOpen: () => latest.current.isFullScreenOpen(),
      handleFullScreen: (...change) => latest.current.handleFullScreen(...change),
      scrollToViewPort: () => latest.current.scrollToViewPort(),
    });
    return () => handOver();
  }, [films]);
}

function styleBox({ embeddedMode, zIndexReset, preferredStyles }: FilmCardProps, { skin }: CardPlayer) {
  if (!embeddedMode) return { display: 'none' };
  if (skin === 'skin1')
    return typeof preferredStyles === 'object' ? (preferredStyles ?? undefined) : undefined;
  if (zIndexReset === undefined || zIndexReset === false) return undefined;
  return { position: 'relative', zIndex: Number.parseInt(String(zIndexReset), 10) || 0 } as const;
}
