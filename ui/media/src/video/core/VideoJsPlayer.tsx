import {
  type ReactNode,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useState,
  useSyncExternalStore,
} from 'react';

import { useMediaPlace } from '../../controls/place/mediaPlace.ts';
import { useMediaBuild } from '../../core/build.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { useEventManager } from '../../core/useEventManager.ts';
import { createFilm } from './createFilm.ts';
import { createView } from './createView.ts';
import { followScreen } from './followScreen.ts';
import { receiveProps } from './receiveProps.ts';
import { createHandle } from './videoHandle.ts';
import type { VideoPlayerProps } from './videoPlayerProps.ts';
import type { VideoViewProps } from './videoViewProps.ts';
import { followKeys } from './viewOperations.ts';

interface VideoJsPlayerProps extends VideoPlayerProps {
  children: (view: VideoViewProps) => ReactNode;
}

/** The logic of the streaming player. It draws nothing itself but hands all that a view needs to its child. */
export function VideoJsPlayer({ children, ...props }: VideoJsPlayerProps) {
  const { page, isShown } = useMediaPlace();
  const text = useMediaText();
  const build = useMediaBuild();
  const analytics = useEventManager();
  const place = { page, text, build, dispatch: analytics.dispatch.bind(analytics) };
  const [parts] = useState(() => createFilm(props, place));
  const { film, cast, thumbnails } = parts;
  useSyncExternalStore(film.subscribe, film.getState);

  useLayoutEffect(() => receiveProps(parts, props, place));
  const handOver = useEffectEvent((isThere: boolean) =>
    film.props.getRef?.(isThere ? createHandle(parts) : undefined),
  );
  const isReady = film.engine !== null;
  useEffect(() => {
    if (!isReady) return undefined;
    handOver(true);
    return () => handOver(false);
  }, [isReady]);
  // A page that waits behind the shown one has no player.
  useEffect(() => {
    if (!isShown) return undefined;
    const letGo = film.connect();
    const stopKeys = film.props.miniPlayer ? undefined : followKeys(film);
    const stopMeasuring = followScreen(film);
    cast.connectCast();
    return () => {
      stopKeys?.();
      stopMeasuring();
      cast.endCast();
      thumbnails.stop();
      letGo();
    };
  }, [film, cast, thumbnails, isShown]);

  return children(createView(parts));
}
