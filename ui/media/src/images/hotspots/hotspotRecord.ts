import type { Content } from '@velmora/framework/content';

import type { ImageRecord } from '../imageRecord.ts';
import type { Point, Size } from '../viewer/zoomView.ts';

/** A picture of the lightbox. One with pins has its picture in a record of its own. */
export interface LightboxItem extends Omit<ImageRecord, 'src'> {
  src?: string;
  image?: Pick<ImageRecord, 'src' | 'alt' | 'width' | 'height' | 'longDescription'>;
  /** In the order of drawing and of the keys. */
  pins?: readonly HotspotPin[];
  /** Counts when both colours are there. */
  style?: { activePinColor?: string; inactivePinColor?: string };
}

export interface HotspotPin {
  /** One character at most stands in a circle, more in a rectangle. */
  title?: string;
  /** The pin's centre: for a circle in the declared size of the picture, for a rectangle in the picture's own. */
  location: Point;
  accessibleDescription?: string;
  annotation?: {
    displayTitle?: Content;
    description?: Content;
    location?: Point;
    /** As large as its content. */
    autosize?: boolean;
  };
}

export const hasPins = (item: LightboxItem): boolean => Boolean(item.image && item.pins?.length);

/** What is shown of an item. */
export function pictureOf(item: LightboxItem): Pick<ImageRecord, 'src' | 'alt'> {
  return hasPins(item) ? item.image! : { src: item.src ?? item.image?.src ?? '', alt: item.alt };
}

export const isCircle = ({ title = '' }: HotspotPin): boolean => title.length <= 1;

/** Where the centre of a pin lies in the picture's own pixels. One from outside stands at the edge. */
export function placePin(pin: HotspotPin, item: LightboxItem, picture: Size): Point {
  const { x, y } = pin.location;
  const { width, height } = isCircle(pin) ? declaredSize(item, picture) : picture;
  return { x: toShare(x / width) * picture.width, y: toShare(y / height) * picture.height };
}

const toShare = (place: number) => Math.max(0, Math.min(place, 1));

/** A picture that is smaller than declared, or of which nothing is declared, counts as it is. */
function declaredSize({ width, height, image }: LightboxItem, picture: Size): Size {
  const declared = {
    width: toNumber(width) || toNumber(image?.width) || picture.width,
    height: toNumber(height) || toNumber(image?.height) || picture.height,
  };
  return picture.width < declared.width || picture.height < declared.height ? picture : declared;
}

const toNumber = (value: number | string | undefined) => Math.max(0, Number.parseInt(String(value), 10) || 0);
