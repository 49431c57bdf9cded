import type { ReactNode, Ref } from 'react';

import { LoadingIndicator, LoadingIndicatorV2 } from '../../controls/film/LoadingIndicator.tsx';
import { joinClasses } from '../../controls/place/themes.ts';
import { getScopeClass, MEDIA_VERSION } from '../../core/build.ts';
import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import type { CardPlayer } from './cardPlayer.ts';
import type { FilmCardProps } from './cardProps.ts';

import css from './card.module.css';

interface CardWrapperProps {
  player: CardPlayer;
  card: FilmCardProps;
  /** Tells this card from all others. */
  id: string;
  isFull: boolean;
  /** There is no film yet. */
  isLoading: boolean;
  /** The film has its room in the page; a closed card has none but its own. */
  hasPlayer: boolean;
  getRef: Ref<HTMLDivElement>;
  children: ReactNode;
}

/** The outermost element of a card. */
export function CardWrapper(props: CardWrapperProps) {
  const { player, card, id, isFull, isLoading, hasPlayer, getRef, children } = props;
  const { skin } = player;
  const isFitted = card.embeddedMode && card.fitToParent;
  const isPhone = skin === 'skin1' && DeviceDetection.isMobile();
  const Indicator = skin === 'skin1' ? LoadingIndicatorV2 : LoadingIndicator;
  return (
    <div
      ref={getRef}
      data-componentversion={MEDIA_VERSION}
      data-video-preview-id={id}
      className={joinClasses(
        css.place,
        hasPlayer && css.player,
        isPhone && css.phone,
        isFitted && css.fitted,
        getScopeClass(),
        'video-embedded-container-wrapper',
        skin && 'video-js-enabled',
        isFitted && 'fit-to-parent',
        skin,
        DeviceDetection.IsIOS() && 'ios',
        skin === 'skin1' && DeviceDetection.isAndroid() && 'android',
        DeviceDetection.isSafari() && 'safari',
        !skin && DeviceDetection.isFireFox() && 'firefox',
        isFull && 'video-full-view-overlay-on-wrapper',
        isLoading && 'show-loader',
        card.h5p && 'h5p',
        card.hideOverlayOnMouseOutForPausedVideo && 'hide-overlay-on-mouse-out-for-paused-video',
        skin === 'skin1' && card.enableNonRoundedCorners && 'non-rounded-corners',
      )}
    >
      {isLoading ? <Indicator /> : children}
    </div>
  );
}

interface BoxFacts {
  player: CardPlayer;
  card: FilmCardProps;
  isFull: boolean;
  sizeClass?: string;
}

/** Classes of the element that holds a player, in its place or in the mini player. */
export function nameBox({ player, card, isFull, sizeClass }: BoxFacts): string {
  const { preferredStyles, inheritFontFamilyFromParent, classNames } = card;
  return joinClasses(
    css.box,
    'video-embedded-container',
    DeviceDetection.isMobile() && 'mobile',
    isFull && 'video-full-view-overlay',
    card.showOnlyEssential && 'show-only-essential',
    card.showOnlyPlayPause && 'show-only-play-pause',
    sizeClass,
    player.skin === 'skin1' && (preferredStyles || inheritFontFamilyFromParent) && 'preferredStyle',
    classNames?.embeddedContainer,
  );
}
