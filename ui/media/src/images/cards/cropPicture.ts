import type { CropInfo } from '../imageRecord.ts';

/** A part of a picture as the data of one of its own. Fails when the picture can't be loaded or may not be read. */
export async function cropPicture(src: string, crop: CropInfo): Promise<string> {
  const picture = new Image();
  picture.crossOrigin = 'anonymous';
  picture.src = src;
  await picture.decode();
  const { xpos, ypos, cropwidth, cropheight } = crop;
  if (
    !overlaps(xpos, cropwidth, picture.naturalWidth) ||
    !overlaps(ypos, cropheight, picture.naturalHeight)
  ) {
    throw new Error('The part lies outside of the picture.');
  }
  const canvas = document.createElement('canvas');
  canvas.width = cropwidth;
  canvas.height = cropheight;
  const pen = canvas.getContext('2d')!;
  // A JPEG knows no transparent parts; they would be black.
  pen.fillStyle = '#ffffff';
  pen.fillRect(0, 0, cropwidth, cropheight);
  pen.drawImage(picture, xpos, ypos, cropwidth, cropheight, 0, 0, cropwidth, cropheight);
  const part = canvas.toDataURL('image/jpeg', 1);
  // A canvas without a size, or with too large a one, gives an empty address.
  if (!part.startsWith('data:image/'))
    throw new Error(`No part of ${cropwidth} × ${cropheight} can be made.`);
  return part;
}

const overlaps = (start: number, length: number, all: number) =>
  length > 0 && start < all && start + length > 0;
