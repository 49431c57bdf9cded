import type { Content } from '@velmora/framework/content';

import type { GalleryData } from '../core/galleryData.ts';

/** A picture, as cards and viewers take it in their property `data`. */
export interface ImageRecord {
  id?: string;
  src: string;
  alt?: string;
  title?: Content;
  /** Shown in place of the title. */
  displayTitle?: Content;
  credits?: string;
  caption?: Content;
  /** For readers who can't see the picture. */
  longDescription?: Content;
  scaleImage?: ScaleImage;
  thumbnail?: { src: string; alt?: string };
  width?: number | string;
  height?: number | string;
  /** Class of the card's picture. */
  cls?: string;
  classAttribute?: string;
  contentURN?: string;
  /** A background of CSS on which it is meant to be seen; white without one. */
  ground?: string;
  /** "hotspot" for a picture with pins. */
  type?: string;
  cropInfo?: CropInfo;
  /** Joins every analytics event of the picture. */
  additionalGaData?: Record<string, unknown> | false;
}

/** A picture that shows how large the thing really is. */
export interface ScaleImage {
  resourcePath: string;
  alttext?: string;
  altText?: string;
}

/** The part of a picture that stands for it, in the picture's own pixels. */
export interface CropInfo {
  xpos: number;
  ypos: number;
  cropwidth: number;
  cropheight: number;
}

export type ImageGallery = GalleryData<ImageRecord>;

export function isGallery(data: ImageRecord | ImageGallery): data is ImageGallery {
  return 'gallery' in data && Array.isArray(data.gallery);
}

export const altOfScale = ({ alttext, altText }: ScaleImage): string => alttext || altText || '';
