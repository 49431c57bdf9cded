import { type ReactNode, Suspense } from 'react';

import { withMediaTexts } from '../core/MediaTexts.tsx';
import { VideoJsPlayer } from './core/VideoJsPlayer.tsx';
import type { VideoPlayerProps } from './core/videoPlayerProps.ts';
import { skinViews } from './skins.table.ts';

interface VideoJsPlayerSkinsProps extends Omit<VideoPlayerProps, 'childrenElement'> {
  /** Drawn inside the player. */
  children?: ReactNode;
}

/** The streaming player as hosts use it: in the look of its skin, "skin0" unless it is the other one. */
export const VideoJsPlayerSkins = withMediaTexts(function VideoJsPlayerSkins({
  children,
  ...props
}: VideoJsPlayerSkinsProps) {
  const skin = props.skin === 'skin1' ? 'skin1' : 'skin0';
  const View = skinViews[skin];
  return (
    <VideoJsPlayer {...props} skin={skin} childrenElement={children}>
      {(view) => (
        <Suspense>
          <View {...view} />
        </Suspense>
      )}
    </VideoJsPlayer>
  );
});
