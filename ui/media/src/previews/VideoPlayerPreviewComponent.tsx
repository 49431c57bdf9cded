import {
  VideoJSPlayerPreviewComponent,
  type VideoPreviewProps,
} from './streaming/VideoJSPlayerPreviewComponent.tsx';

export interface VideoPlayerPreviewProps extends VideoPreviewProps {
  /** Exactly true asks for the streaming player. */
  videojs?: unknown;
}

/** One film, as hosts show it. */
export function VideoPlayerPreviewComponent({ videojs: _videojs, ...props }: VideoPlayerPreviewProps) {
  return <VideoJSPlayerPreviewComponent {...props} />;
}
