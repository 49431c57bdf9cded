import { MediaTexts } from '../core/MediaTexts.tsx';
import { VideoPlayerPreview } from './classic/VideoPlayerPreview.tsx';
import {
  VideoJSPlayerPreviewComponent,
  type VideoPreviewProps,
} from './streaming/VideoJSPlayerPreviewComponent.tsx';

export interface VideoPlayerPreviewProps extends VideoPreviewProps {
  /** Exactly true asks for the streaming player, anything else for the classic one. */
  videojs?: unknown;
}

/** One film, as hosts show it. */
export function VideoPlayerPreviewComponent({ videojs, ...props }: VideoPlayerPreviewProps) {
  if (videojs === true) return <VideoJSPlayerPreviewComponent {...props} />;
  const { multiLangOptions: _streamingOnly, ...card } = props;
  return (
    <MediaTexts locale={props.locale}>
      <VideoPlayerPreview {...card} />
    </MediaTexts>
  );
}
