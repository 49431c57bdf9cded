import { MediaTexts } from '../core/MediaTexts.tsx';
import { VideoPlayerDataAdapter } from '../previews/classic/VideoPlayerDataAdapter.tsx';
import { VideoJsPlayerDataAdapter } from '../previews/streaming/VideoJsPlayerDataAdapter.tsx';
import { FilmGallery } from './FilmGallery.tsx';
import type { FilmGalleryProps, GalleryKind } from './galleryProps.ts';

const CLASSIC: GalleryKind = { Player: VideoPlayerDataAdapter, isStreaming: false };
const STREAMING: GalleryKind = { Player: VideoJsPlayerDataAdapter, isStreaming: true };
const WITH_PANEL: GalleryKind = { ...STREAMING, hasSidePanel: true };

/** For hosts that bring the texts. */
export function VideoPlayerSlideShow(props: FilmGalleryProps) {
  return <FilmGallery {...props} kind={CLASSIC} />;
}

export function VideoJsPlayerSlideShow(props: FilmGalleryProps) {
  return <FilmGallery {...props} kind={STREAMING} />;
}

const inLanguage = (kind: GalleryKind, fixed: Partial<FilmGalleryProps> = {}) =>
  function LocalizedGallery({ locale, ...props }: FilmGalleryProps) {
    return (
      <MediaTexts locale={locale}>
        <FilmGallery {...props} {...fixed} kind={kind} />
      </MediaTexts>
    );
  };

const COURSE = { embeddedMode: true, uiMode: 'COURSE_PLAYER' };

export const VideoJSPlayerSlideShowComponent = inLanguage(STREAMING);
export const VideoJSPlayerSlideShowComponentNew = inLanguage(WITH_PANEL);
export const VideoCoursePlayerComponent = inLanguage(CLASSIC, COURSE);
export const VideoJsCoursePlayerComponent = inLanguage(STREAMING, COURSE);

const ClassicGallery = inLanguage(CLASSIC);

/** A gallery of films: in the streaming player where `videojs` is exactly true, else in the classic one. */
export function VideoPlayerSlideShowComponent({
  videojs,
  ...props
}: FilmGalleryProps & { videojs?: unknown }) {
  if (videojs === true) return <VideoJSPlayerSlideShowComponent {...props} enableNativeTextTracks />;
  return <ClassicGallery {...props} />;
}
