import { type MouseEvent, useEffect } from 'react';

import type { EventFields } from '../../analytics/DataLayerQueue.ts';
import type { VantrelsEvents } from '../../analytics/VantrelsEvents.ts';
import type { StudyAsset } from '../../assets/studyAsset.ts';
import type { OptionsMenuEntry } from '../../pieces/OptionsMenu.tsx';
import type { StylesOf } from '../../plan/stylesOf.ts';
import { DraggableDialog } from '../../popOut/DraggableDialog.tsx';
import { useVantrelsContext } from '../../provider/VantrelsProvider.tsx';
import { getAssetTrackingData } from '../../utilities/assetData.ts';
import { useEvents } from '../player/useEvents.ts';
import {
  VantrelsVideo,
  type VantrelsVideoProps,
  type VideoCallbacks,
  type VideoClasses,
  type VideoConfig,
} from '../player/VantrelsVideo.tsx';
import { getAssetAddress } from '../siteAddress.ts';
import { useText } from '../texts/index.ts';
import { CardHead, type CardHeadProps } from './CardHead.tsx';
import { NativeVideoPlayer } from './NativeVideoPlayer.tsx';
import { useCardPlayer } from './useCardPlayer.ts';
import { VideoCardInfo, type VideoCardInfoProps } from './VideoCardInfo.tsx';
import { VideoThumbnail, type VideoThumbnailProps } from './VideoThumbnail.tsx';

import css from './card.module.css';

type VideoCardConfig = CardHeadProps['config'] &
  VideoThumbnailProps['config'] &
  VideoCardInfoProps['config'] & {
    /** Plays in the card; without it the card leads to the film's page. */
    inlineVideoPlayer?: boolean;
    /** The card is pressed, but opens nothing itself. */
    disableRedirect?: boolean;
    hideCardHead?: boolean;
    hideMetadata?: boolean;
    /** The film is seen without its sound while the pointer is over the card. */
    enableHoverPreview?: boolean;
    /** The browser's player in place of ours. */
    useNativeVideoPlayer?: boolean;
    /** Holds the window in which the film plays; the page by default. */
    popoutVideoContainer?: HTMLElement | null;
    popoutVideoPercentageWidth?: number;
    popoutVideoMaxWidth?: number;
    popoutVideoZIndex?: number;
  };

export interface VantrelsVideoCardProps {
  asset: StudyAsset;
  /** Told to the study-video site as the place from which its visitor comes. */
  source?: string;
  config?: VideoCardConfig;
  classes?: StylesOf<'root' | 'contentWrapper' | 'infoWrapper'> &
    CardHeadProps['classes'] &
    VideoThumbnailProps['classes'] &
    VideoCardInfoProps['classes'];
  containerEvents?: VantrelsEvents;
  trackingGlobalData?: EventFields;
  /** Told the address that the card opens, which may be none. */
  onCardClick?: (address: string, event: MouseEvent) => void;
  onCardHover?: () => void;
  onThumbnailClick?: () => void;
  onWatchAgainClick?: () => void;
  onSeeInVantrelsLinkClick?: (address: string, event: MouseEvent) => void;
  onPopoutStateChange?: (isOut: boolean) => void;
  videoCallbacks?: VideoCallbacks;
  /** Laid over what the card asks of its player. */
  videoConfig?: VideoConfig;
  videoClasses?: VideoClasses;
  menu?: readonly OptionsMenuEntry[];
}

/** A study video: a way to its page, or played in the card and in a window that leaves it. */
export function VantrelsVideoCard(props: VantrelsVideoCardProps) {
  const { asset, source, config = {}, classes = {}, trackingGlobalData, videoCallbacks = {} } = props;
  const { inlineVideoPlayer = false, disableRedirect = false } = config;
  const say = useText();
  const { env, channelId, initProvider } = useVantrelsContext();
  const events = useEvents(props.containerEvents, trackingGlobalData);
  const player = useCardPlayer(props);
  useEffect(() => initProvider(), [initProvider]);

  const address = getAssetAddress(asset, env, source);
  const opened = inlineVideoPlayer || disableRedirect ? '' : address;
  const fields = getAssetTrackingData(asset);
  const press = (event: MouseEvent) => {
    events.sendEventSelectVideo('Click', { ...fields, channel_type: channelId });
    props.onCardClick?.(opened, event);
  };
  const watch = (told?: () => void) => (event: MouseEvent) => {
    if (inlineVideoPlayer) player.open();
    props.onCardClick?.(inlineVideoPlayer ? '' : address, event);
    told?.();
  };
  const shared: VantrelsVideoProps = {
    asset,
    containerEvents: events,
    trackingGlobalData,
    classes: props.videoClasses,
  };
  return (
    <>
      {/* Its player has controls for the keys. */}
      {/* oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-static-element-interactions */}
      <div className={css.card} style={classes.root} onClick={inlineVideoPlayer ? press : undefined}>
        {!inlineVideoPlayer && <CardLink asset={asset} address={opened} onClick={press} />}
        {!config.hideCardHead && (
          <CardHead
            duration={asset.params?.duration}
            config={config}
            classes={classes}
            options={props.menu}
          />
        )}
        <div
          ref={player.card}
          tabIndex={-1}
          className={css.content}
          style={classes.contentWrapper}
          onPointerEnter={player.startPreview}
        >
          {player.isShown && (
            <>
              {player.isPreview && (
                <button
                  type="button"
                  aria-label={say('Preview', { title: asset.params?.title ?? '' })}
                  className={css.preview}
                  onPointerLeave={player.endPreview}
                  onClick={player.promotePreview}
                />
              )}
              {config.useNativeVideoPlayer ? (
                <NativeVideoPlayer asset={asset} />
              ) : (
                <VantrelsVideo
                  {...shared}
                  {...videoCallbacks}
                  {...player.callbacks}
                  isPreview={player.isPreview}
                  config={{
                    videoAutoplay: true,
                    hideMetadata: true,
                    hideVideoControls: player.isPreview,
                    ...props.videoConfig,
                  }}
                />
              )}
            </>
          )}
          {player.isOut && (
            <div className={css.away} style={{ backgroundImage: toPicture(asset.params?.thumbUrl) }}>
              {say('Now-playing')}
            </div>
          )}
          {!player.isShown && !player.isOut && (
            <VideoThumbnail
              asset={asset}
              address={inlineVideoPlayer ? undefined : opened}
              onClick={watch(props.onThumbnailClick)}
              onWatchAgainClick={watch(props.onWatchAgainClick)}
              events={events}
              assetTrackingData={fields}
              config={config}
              classes={classes}
            />
          )}
        </div>
        {!config.hideMetadata && (
          <div className={css.infoPlace} style={classes.infoWrapper}>
            <VideoCardInfo
              asset={asset}
              env={env}
              source={source}
              isPlaying={inlineVideoPlayer && player.isOpen && !player.isOut}
              onLinkClick={props.onSeeInVantrelsLinkClick}
              onPopOut={player.popOut}
              config={config}
              classes={classes}
            />
          </div>
        )}
      </div>
      {/* Beside the card, which would take its clicks for its own. */}
      <DraggableDialog
        show={player.isOut}
        title={asset.params?.title}
        onClose={player.close}
        container={config.popoutVideoContainer}
        defaultWidthPercent={config.popoutVideoPercentageWidth}
        defaultMaxWidth={config.popoutVideoMaxWidth}
        zIndex={config.popoutVideoZIndex}
      >
        <div ref={player.popOutWindow} tabIndex={-1} className={css.window}>
          {config.useNativeVideoPlayer ? (
            <NativeVideoPlayer asset={asset} />
          ) : (
            <VantrelsVideo
              {...shared}
              {...videoCallbacks}
              onPlayStart={player.callbacks.onPlayStart}
              classes={{
                ...props.videoClasses,
                playerWrapper: { ...props.videoClasses?.playerWrapper, borderRadius: 0 },
                // In the card, the words on the film follow.
                metadataWrapper: { paddingBlockEnd: 8, ...props.videoClasses?.metadataWrapper },
              }}
              config={{
                videoAutoplay: true,
                hideMetadata: true,
                fitVideoPlayerToParent: true,
                ...props.videoConfig,
              }}
            />
          )}
        </div>
      </DraggableDialog>
    </>
  );
}

interface CardLinkProps {
  asset: StudyAsset;
  address: string;
  onClick: (event: MouseEvent) => void;
}

/** Lies behind all that the card holds, which has ways of its own. */
function CardLink({ asset, address, onClick }: CardLinkProps) {
  const name = asset.params?.title;
  return address ? (
    <a
      href={address}
      target="_blank"
      rel="nofollow"
      aria-label={name}
      className={css.cover}
      onClick={onClick}
    >
      {null}
    </a>
  ) : (
    <button type="button" aria-label={name} className={css.cover} onClick={onClick} />
  );
}

function toPicture(address?: string): string | undefined {
  return address && `linear-gradient(#000a, #000a), url("${encodeURI(address)}")`;
}
