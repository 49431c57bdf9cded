export interface Fit {
  scale: number;
  widthOffset: number;
  heightOffset: number;
}

/** A film's element has numbers, the markup has texts. */
interface PictureSize {
  videoWidth?: string | number;
  videoHeight?: string | number;
}

/** Where the picture lies in its place: whole, in the middle, and as large as there is room. */
export function fitPicture(
  place: Pick<DOMRect, 'width' | 'height'> | undefined,
  { videoWidth, videoHeight }: PictureSize = {},
): Fit {
  const [width, height] = [Number(videoWidth), Number(videoHeight)];
  if (!place || !(width > 0) || !(height > 0)) return { scale: 1, widthOffset: 0, heightOffset: 0 };
  const scale = Math.min(place.width / width, place.height / height);
  return {
    scale,
    widthOffset: (place.width - width * scale) / 2,
    heightOffset: (place.height - height * scale) / 2,
  };
}
