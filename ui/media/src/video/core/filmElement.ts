import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';
import type { VideoPlayerProps } from './videoPlayerProps.ts';

export interface FilmElement {
  /** Marks for the framework that its wrapper is there. It takes wrapper and video along when it goes. */
  frame: HTMLElement;
  video: HTMLVideoElement;
}

/** The element that a film plays in, made anew for each player and put into the view's place. */
export function createFilmElement(page: Document, props: VideoPlayerProps, isSafari: boolean): FilmElement {
  const frame = page.createElement('div');
  frame.dataset.vjsPlayer = '';
  const video = page.createElement('video');
  if (isSafari) video.className = 'safari';
  video.disablePictureInPicture = true;
  video.playsInline = true;
  video.preload = readPreload(props.preload);
  video.crossOrigin = readCrossOrigin(props);
  // The page's registry knows our players by themselves.
  video.dataset.velmoraPlayer = '';
  if (props.contentURN) video.dataset.contenturn = props.contentURN;
  // That browser would show the poster over the first picture.
  if (props.posterUrl && !isSafari) video.poster = props.posterUrl;
  frame.append(video);
  return { frame, video };
}

/** Lets go of what it loads. */
export function emptyElement({ video }: FilmElement): void {
  video.removeAttribute('src');
  video.load();
}

export function readPreload(preload: VideoPlayerProps['preload']): 'auto' | 'metadata' | 'none' {
  if (preload === false) return 'none';
  return preload === 'metadata' || preload === 'none' ? preload : 'auto';
}

type CrossOriginChoice = Pick<VideoPlayerProps, 'anonymous' | 'useCredentials' | 'crossorigin'>;

export function readCrossOrigin({
  anonymous,
  useCredentials,
  crossorigin,
}: CrossOriginChoice): 'anonymous' | 'use-credentials' {
  if (crossorigin === 'anonymous' || crossorigin === 'use-credentials') return crossorigin;
  return (anonymous ?? !useCredentials) ? 'anonymous' : 'use-credentials';
}

/** Captions that the browser draws itself. Their labels say the place in the whole list. */
export function addNativeTracks(video: HTMLVideoElement, tracks: readonly CaptionTrack[]): void {
  tracks.forEach(({ src, lang, label, trackKind, id }: CaptionTrack & { id?: string }, index) => {
    if (!src) return;
    const track = video.ownerDocument.createElement('track');
    if (id) track.id = id;
    track.kind = trackKind === 'descriptions' ? 'captions' : (trackKind ?? 'subtitles');
    if (lang) track.srclang = lang;
    track.src = src;
    track.label = `transcript-${index}`;
    if (label) track.dataset.label = label;
    video.append(track);
  });
}
