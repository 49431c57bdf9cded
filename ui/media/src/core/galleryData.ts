import type { Content } from '@velmora/framework/content';

/** A gallery of films or pictures, as cards and viewers take it in their property `data`. */
export interface GalleryData<Item> {
  id?: string;
  title?: string;
  /** Shown in place of the title. */
  displayTitle?: Content;
  type?: string;
  /** The picture of the gallery's card. */
  thumbnail?: { src: string; alt?: string };
  /** Class of the card's picture. */
  cls?: string;
  gallery: Item[];
  /** Joins every analytics event of the gallery. */
  additionalGaData?: Record<string, unknown> | false;
}
