import type { ComponentType } from 'react';

import type { CardPlayerProps } from '../previews/card/cardPlayer.ts';
import type { FilmCardProps } from '../previews/card/cardProps.ts';
import type { FilmGalleryData } from './filmGallery.ts';

/** What hosts say to a gallery of films. */
export interface FilmGalleryProps extends Pick<
  FilmCardProps,
  | 'useCredentials'
  | 'enableThumbnailInProgressBar'
  | 'enableAutoReplayFeature'
  | 'enableNativeTextTracks'
  | 'enableTranscriptSegregation'
  | 'enableTranscriptDownload'
  | 'analyticsEventData'
  | 'additionalGaData'
  | 'multiLangOptions'
  | 'defaultLocale'
  | 'selectedLangCode'
  | 'updateLocale'
  | 'preload'
> {
  data?: FilmGalleryData;
  locale?: string;
  /** Open from the start, and again with each new set of properties. */
  isOpen?: boolean;
  /** The same, without a card: the host takes the gallery away when it closes. */
  standAloneMode?: boolean;
  /** An element of the host's that opens the gallery in place of a card. */
  node?: HTMLElement | null;
  onClose?: () => void;
  /** In the text of the page, with a list beside the film. */
  embeddedMode?: boolean;
  /** "COURSE_PLAYER" tells in that list how far each film was watched. */
  uiMode?: string;
  enableNativeFullScreen?: boolean;
  fitPreviewToParent?: boolean;
  onResolutionSelection?: (rendition: object, index: number) => void;
  /** A part of the window for the open gallery. */
  embeddedLightBoxReferenceDimensions?:
    | Partial<Record<'top' | 'left' | 'height' | 'width', number | string>>
    | false;
  /** "skin1" is the other look of the streaming player, for galleries with a panel. */
  skin?: string;
}

/** What tells the classes of galleries apart. */
export interface GalleryKind {
  Player: ComponentType<CardPlayerProps & { skin?: 'skin0' | 'skin1' }>;
  /** It plays in the streaming player, which marks the gallery's elements. */
  isStreaming: boolean;
  /** The films stand in a column beside the one that is shown, in place of the grid over it. */
  hasSidePanel?: boolean;
}
