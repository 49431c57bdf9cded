import { useEffect } from 'react';

import { addNativeTracks } from './filmElement.ts';
import type { VideoViewProps } from './videoViewProps.ts';

type TrackedView = Pick<VideoViewProps, 'video' | 'closedCaptionsForNormal' | 'closedCaptionsForAD'>;

/** The view draws the captions; the element's own tracks are there for who looks for them. */
export function useNativeTracks(view: TrackedView, isWanted = true): void {
  const { video, closedCaptionsForNormal, closedCaptionsForAD } = view;
  useEffect(() => {
    if (!video || !isWanted) return undefined;
    addNativeTracks(video, [...closedCaptionsForNormal, ...closedCaptionsForAD]);
    return () => video.replaceChildren();
  }, [video, closedCaptionsForNormal, closedCaptionsForAD, isWanted]);
}
