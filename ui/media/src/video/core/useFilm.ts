import { useEffect, useEffectEvent, useLayoutEffect, useState, useSyncExternalStore } from 'react';

import { useMediaPlace } from '../../controls/place/mediaPlace.ts';
import { useMediaBuild } from '../../core/build.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { useEventManager } from '../../core/useEventManager.ts';
import { createFilm, type FilmParts } from './createFilm.ts';
import type { LoadEngine } from './film.ts';
import { followScreen } from './followScreen.ts';
import { receiveProps } from './receiveProps.ts';
import type { VideoPlayerProps } from './videoPlayerProps.ts';
import { followKeys } from './viewOperations.ts';

interface FilmOptions<Handle> {
  /** The streaming framework, unless said otherwise. */
  loadEngine?: LoadEngine;
  /** Makes what the host drives the film by. */
  createHandle: (parts: FilmParts) => Handle;
  /** Gets it once the film can play, and nothing when it goes. */
  getRef?: (handle?: Handle) => void;
}

/** A film that lives as long as its component, and plays while the page around it is shown. */
export function useFilm<Handle>(props: VideoPlayerProps, options: FilmOptions<Handle>): FilmParts {
  const { page, isShown } = useMediaPlace();
  const text = useMediaText();
  const build = useMediaBuild();
  const analytics = useEventManager();
  const place = { page, text, build, dispatch: analytics.dispatch.bind(analytics) };
  const [parts] = useState(() => createFilm(props, place, options.loadEngine));
  const { film, cast, thumbnails } = parts;
  useSyncExternalStore(film.subscribe, film.getState);

  useLayoutEffect(() => receiveProps(parts, props, place));
  const handOver = useEffectEvent((isThere: boolean) =>
    options.getRef?.(isThere ? options.createHandle(parts) : undefined),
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
      film.operations.handleVideoSettingsClose();
      letGo();
    };
  }, [film, cast, thumbnails, isShown]);

  return parts;
}
