import { useEffect, useMemo, useState } from 'react';

import { useRefProxy } from '../../a11y/index.ts';
import type { VantrelsEvents } from '../../analytics/VantrelsEvents.ts';
import type { StudyAsset } from '../../assets/studyAsset.ts';
import { useVideoAssetProgress } from '../../provider/progressStore.ts';
import { useUserBookmarkContext } from '../../provider/UserBookmarkProvider.tsx';
import { timeInSec } from '../../utilities/values.ts';
import { getTrackingData } from '../actions/trackingData.ts';
import { FilmWatch, type VideoPlayer } from './FilmWatch.ts';

export interface PlaybackCallbacks {
  /** Told each time that a player comes or goes. */
  getVideoPlayerRef?: (player?: VideoPlayer) => void;
  /** Once a second while the film plays. */
  onPlayTick?: (second: number) => void;
  onPlayStart?: () => void;
  onPlayStop?: () => void;
}

interface PlayerReports extends PlaybackCallbacks {
  asset: StudyAsset;
  events: VantrelsEvents;
  /** Nobody watches yet: the place where the user stopped stays as it is. */
  isPreview: boolean;
}

/** From this part on a film counts as watched. */
const WATCHED = 0.8;

/** Reports how a film is watched, and keeps the place where it is left. */
export function usePlayerReports(host: PlayerReports) {
  const { asset } = host;
  const { userBookmarks } = useUserBookmarkContext();
  const { updateFromSec } = useVideoAssetProgress(asset.id);
  const isBookmarked = Boolean(userBookmarks?.[asset.id]);
  const fields = useMemo(() => getTrackingData(asset, isBookmarked), [asset, isBookmarked]);
  const latest = useRefProxy({ ...host, fields, updateFromSec });
  const [watch] = useState(
    () =>
      new FilmWatch(() => ({
        onTick: (second) => latest.current.onPlayTick?.(second),
        onMark: ({ label, from }) =>
          latest.current.events.sendEventWatchedTime(label, { ...latest.current.fields, event_value: from }),
        onSave(second) {
          const { isPreview, updateFromSec: save } = latest.current;
          if (!isPreview) save(latest.current.asset.id, second);
        },
      })),
  );
  useEffect(() => {
    // The application may be closed while a film plays.
    const leave = () => watch.leave();
    window.addEventListener('pagehide', leave);
    return () => {
      window.removeEventListener('pagehide', leave);
      watch.stop();
    };
  }, [watch]);

  const [handlers] = useState(() => ({
    getRef: (player?: VideoPlayer) => {
      latest.current.getVideoPlayerRef?.(player);
      watch.take(player);
    },
    playCbk: (kind: string) => {
      const { events, fields: video, onPlayStart, onPlayStop, asset: film } = latest.current;
      const { second } = watch;
      if (kind === 'playClicked') events.sendEventPlayerSelectVideo('Click', video);
      if (kind === 'play') {
        watch.start();
        events.sendEventVideoPlaying(video);
        onPlayStart?.();
      }
      if (kind === 'pause' || kind === 'ended') {
        watch.pause();
        onPlayStop?.();
      }
      if (kind === 'ended') watch.end();
      if (second > Math.round(timeInSec(film.params?.duration) * WATCHED)) {
        events.sendEventAssetComplete('Asset Watched', video);
      }
    },
  }));
  return handlers;
}
