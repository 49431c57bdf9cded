import { useEffect, useState } from 'react';

import { useMediaPlace } from '../../controls/place/mediaPlace.ts';
import type { ImageRecord } from '../imageRecord.ts';
import { cropPicture } from './cropPicture.ts';

/** The record of the part that `cropInfo` names; nothing while it is cut out. Where that fails, the whole picture stands. */
export function useCroppedRecord(record: ImageRecord | undefined): ImageRecord | undefined {
  const { isShown } = useMediaPlace();
  const [cropped, setCropped] = useState<{ key: string; record: ImageRecord }>();
  const { src, cropInfo } = record ?? {};
  const key = cropInfo && JSON.stringify([src, cropInfo]);

  useEffect(() => {
    if (!record?.cropInfo || !key || !isShown || cropped?.key === key) return undefined;
    let isWanted = true;
    const { cropInfo: crop, ...whole } = record;
    const keep = (result: ImageRecord) => isWanted && setCropped({ key, record: result });
    cropPicture(record.src, crop).then(
      (part) => keep({ ...whole, src: part, width: crop.cropwidth, height: crop.cropheight }),
      (error: unknown) => {
        console.warn('A part of a picture can’t be cut out:', error);
        keep(whole);
      },
    );
    return () => {
      isWanted = false;
    };
  }, [record, key, isShown, cropped?.key]);

  if (!key) return record;
  return cropped?.key === key ? cropped.record : undefined;
}
