import type { ReactNode } from 'react';

import { createView } from './createView.ts';
import { useFilm } from './useFilm.ts';
import { useNativeTracks } from './useNativeTracks.ts';
import { createHandle } from './videoHandle.ts';
import type { VideoPlayerProps } from './videoPlayerProps.ts';
import type { VideoViewProps } from './videoViewProps.ts';

interface VideoJsPlayerProps extends VideoPlayerProps {
  children: (view: VideoViewProps) => ReactNode;
}

/** The logic of the streaming player. It draws nothing itself but hands all that a view needs to its child. */
export function VideoJsPlayer({ children, ...props }: VideoJsPlayerProps) {
  const view = createView(useFilm(props, { createHandle, getRef: props.getRef }));
  useNativeTracks(view, Boolean(view.enableNativeTextTracks && view.showClosedCaption));
  return children(view);
}
