import { MediaBuildProvider } from '@velmora/media/build';
import { mediaComponents } from '@velmora/media/components';
import { SECOND_BUILD } from '@velmora/media/secondBuild';
import { lazy, Suspense, useEffect, useState } from 'react';

import type { EventFields } from '../../analytics/DataLayerQueue.ts';
import type { VantrelsEvents } from '../../analytics/VantrelsEvents.ts';
import type { StudyAsset } from '../../assets/studyAsset.ts';
import { ClientOnly } from '../../pieces/ClientOnly.tsx';
import type { StylesOf } from '../../plan/stylesOf.ts';
import { useVantrelsContext } from '../../provider/VantrelsProvider.tsx';
import { getAssetTrackingData } from '../../utilities/assetData.ts';
import { AssetActions, type AssetActionsProps } from '../actions/AssetActions.tsx';
import { AssetInfo, type AssetInfoProps } from '../actions/AssetInfo.tsx';
import { FilmBoundary } from './FilmBoundary.tsx';
import { LoadingPlace } from './LoadingPlace.tsx';
import { useEvents } from './useEvents.ts';
import { type PlaybackCallbacks, usePlayerReports } from './usePlayerReports.ts';
import { useStudyFilm } from './useStudyFilm.ts';

import css from './player.module.css';

export type VideoConfig = NonNullable<AssetActionsProps['config']> &
  NonNullable<AssetInfoProps['config']> & {
    /** Begins as soon as it can. */
    videoAutoplay?: boolean;
    /** The streaming player, unless it is false. */
    videoJS?: boolean;
    fitVideoPlayerToParent?: boolean;
    hideVideoControls?: boolean;
    /** The second at which a film begins that the user hasn't seen. */
    fromSec?: number;
    /** Nothing stands under the film. */
    hideMetadata?: boolean;
    hideInfo?: boolean;
    hideActions?: boolean;
  };

export type VideoClasses = StylesOf<
  'root' | 'innerWrapper' | 'playerWrapper' | 'metadataWrapper' | 'infoWrapper'
> &
  Pick<AssetActionsProps, 'classes'>['classes'] &
  AssetInfoProps['classes'];

export interface VideoCallbacks
  extends
    PlaybackCallbacks,
    Pick<AssetActionsProps, 'onRankChange' | 'onBookmarkClick' | 'onCompleteClick'> {}

export interface VantrelsVideoProps extends VideoCallbacks {
  asset: StudyAsset;
  config?: VideoConfig;
  classes?: VideoClasses;
  /** Where it reports; by default where all do. */
  containerEvents?: VantrelsEvents;
  /** Joins all reports of those without a recorder of their own. */
  trackingGlobalData?: EventFields;
  /** A look at the film: the place where the user stopped stays as it is. */
  isPreview?: boolean;
}

/** Plays a study video from where the user stopped. It stands in a `VantrelsProvider`. */
export function VantrelsVideo(props: VantrelsVideoProps) {
  const { asset, classes, containerEvents, trackingGlobalData } = props;
  const { initProvider } = useVantrelsContext();
  const events = useEvents(containerEvents, trackingGlobalData);
  useEffect(() => initProvider(), [initProvider]);
  return (
    <div className={css.root} style={classes?.root} data-shares-keys>
      <FilmBoundary>
        <ClientOnly>
          <Film key={asset.id} {...props} events={events} />
        </ClientOnly>
      </FilmBoundary>
    </div>
  );
}

/** What study videos have, wherever they stand. */
const FEATURES = {
  skin: 'Drisk',
  locale: 'en',
  controlBarType: 'wide',
  useCredentials: false,
  enable25stepSpeedOption: true,
  enableClosedCaptionToggle: true,
  enableControlsOnPause: true,
  enableTolskFeatures: true,
  enableNativeFullScreen: true,
  enableNewCCUI: true,
  enableThumbnailInProgressBar: true,
  enableTranscripts: true,
  newLoadingIndication: true,
  showPlaybackSpeed: true,
} as const;

function Film({ events, ...props }: VantrelsVideoProps & { events: VantrelsEvents }) {
  const { asset, config = {}, classes, isPreview = false } = props;
  const { videoAutoplay = false, videoJS = true, fitVideoPlayerToParent = false } = config;
  // Made anew, it is loaded again after a failure.
  const [Player] = useState(() =>
    lazy(async () => ({ default: await mediaComponents.VideoPlayerPreviewComponent() })),
  );
  const film = useStudyFilm(asset, config.fromSec);
  const { getRef, playCbk } = usePlayerReports({ ...props, events, isPreview });
  const { app_activity_area_code = null, location_in_app = null } = events.getGlobalData();
  return (
    <Suspense fallback={<LoadingPlace />}>
      <div className={css.inner} style={classes?.innerWrapper}>
        <div
          className={css.player}
          style={classes?.playerWrapper}
          data-fitted={fitVideoPlayerToParent && videoJS}
          data-bare={config.hideVideoControls}
        >
          {film ? (
            <MediaBuildProvider value={SECOND_BUILD}>
              <Player
                {...FEATURES}
                data={film}
                clipID={film.clipId}
                autoPlay={videoAutoplay}
                videojs={videoJS}
                fitToParent={fitVideoPlayerToParent}
                additionalGaData={{ app_activity_area_code, location_in_app }}
                getRef={getRef}
                playCbk={playCbk}
              />
            </MediaBuildProvider>
          ) : (
            <LoadingPlace />
          )}
        </div>
        {!config.hideMetadata && <BelowFilm {...props} events={events} />}
      </div>
    </Suspense>
  );
}

function BelowFilm({ events, ...props }: VantrelsVideoProps & { events: VantrelsEvents }) {
  const { asset, config = {}, classes, onRankChange, onBookmarkClick, onCompleteClick } = props;
  const { title, metadata } = asset.params ?? {};
  return (
    <div className={css.below} style={classes?.metadataWrapper}>
      {!config.hideInfo && (
        <div className={css.info} style={classes?.infoWrapper}>
          <AssetInfo
            tutor={asset.creator}
            title={title}
            metadata={metadata}
            config={config}
            classes={classes}
          />
        </div>
      )}
      {!config.hideActions && (
        <div className={css.actions} style={classes?.actions?.wrapper}>
          <AssetActions
            asset={asset}
            config={config}
            classes={classes}
            onRankChange={onRankChange}
            onBookmarkClick={onBookmarkClick}
            onCompleteClick={onCompleteClick}
            events={events}
            assetTrackingData={getAssetTrackingData(asset)}
          />
        </div>
      )}
    </div>
  );
}
