import { Utilities } from '@velmora/framework/utilities';

import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';
import type { VideoPlayerProps } from './videoPlayerProps.ts';

export interface FilmElement {
  /** Marks for the framework that its wrapper is there. It takes wrapper and video along when it goes. */
  frame: HTMLElement;
  video: HTMLVideoElement;
  /** One can look around in it. */
  isRound: boolean;
}

/** The element that a film plays in, made anew for each player and put into the view's place. */
export function createFilmElement(page: Document, props: VideoPlayerProps): FilmElement {
  const frame = page.createElement('div');
  frame.dataset.vjsPlayer = '';
  const video = page.createElement('video');
  if (DeviceDetection.isSafari()) video.className = 'safari';
  video.disablePictureInPicture = true;
  video.playsInline = true;
  video.preload = readPreload(props.preload);
  video.crossOrigin = readCrossOrigin(props);
  // The page's registry knows our players by themselves.
  video.dataset.velmoraPlayer = '';
  frame.append(video);
  return { frame, video, isRound: Boolean(props.enable360VideoSupport) };
}

/** Whether a film can be played in an element that was made for another one. */
export function suits({ video, isRound }: FilmElement, props: VideoPlayerProps): boolean {
  return video.crossOrigin === readCrossOrigin(props) && isRound === Boolean(props.enable360VideoSupport);
}

/** Says what plays in the element. */
export function nameFilm({ frame, video }: FilmElement, props: VideoPlayerProps): void {
  const { title, contentURN, posterUrl } = props;
  const name = title && Utilities.stripHtml(title);
  frame.role = name ? 'region' : null;
  frame.ariaLabel = name ? `Video Player - ${name}` : null;
  if (contentURN) video.dataset.contenturn = contentURN;
  else delete video.dataset.contenturn;
  // That browser would show the poster over the first picture.
  if (posterUrl && !DeviceDetection.isSafari()) video.poster = posterUrl;
  else video.removeAttribute('poster');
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

/** Cookies are sent by default: some servers give a film only to those who have signed in. */
export function readCrossOrigin({
  anonymous,
  useCredentials = true,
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
