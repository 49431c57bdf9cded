import type { ReactNode } from 'react';

import { withMediaTexts } from '../core/MediaTexts.tsx';
import { createView } from '../video/core/createView.ts';
import { useFilm } from '../video/core/useFilm.ts';
import { createClassicPlayback } from './classicPlayback.ts';
import { type ClassicPlayerProps, readClassicProps } from './classicPlayerProps.ts';
import { ClassicView } from './ClassicView.tsx';

interface VideoPlayerProps extends ClassicPlayerProps {
  /** Drawn inside the player, such as the tabs of a gallery. */
  children?: ReactNode;
}

/** The classic player: the browser's own video element plays, without the streaming framework. */
export const VideoPlayer = withMediaTexts(function VideoPlayer({
  children,
  getRef,
  ...props
}: VideoPlayerProps) {
  const parts = useFilm(readClassicProps(props), {
    loadEngine:
      async () =>
      ({ video }) =>
        video,
    createHandle: createClassicPlayback,
    getRef,
  });
  return <ClassicView {...createView(parts)} childrenElement={children} />;
});
