import { toPageAddress } from '@velmora/framework/connection';
import type { PageItem } from '@velmora/pipeline/book-details';
import { useEffect, useEffectEvent, useRef } from 'react';

import type { OnSettled } from '../page/BookPage.tsx';

interface PagePictureProps {
  page: PageItem;
  /** The picture's file in the page's folder. */
  picture: string;
  name: string;
  size: { width: number; height: number };
  scale: number;
  onSettled: OnSettled;
  onSize: (size: { width: number; height: number }) => void;
}

/** A page of a page-image book. */
export function PagePicture({ page, picture, name, size, scale, onSettled, onSize }: PagePictureProps) {
  const isThere = useRef(false);
  const leave = useEffectEvent(() => {
    if (isThere.current) onSettled(page, undefined);
  });
  useEffect(() => () => leave(), []);

  return (
    <img
      src={toPageAddress(`${page.uri}/${picture}`)}
      alt={name}
      draggable={false}
      onLoad={({ currentTarget: { naturalWidth: width, naturalHeight: height } }) => {
        onSize({ width, height });
        isThere.current = true;
        onSettled(page, { isThere: true });
      }}
      onError={() => onSettled(page, { isThere: false })}
      style={{ display: 'block', background: '#fff', width: size.width * scale, height: size.height * scale }}
    />
  );
}
