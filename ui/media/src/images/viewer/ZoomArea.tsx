import CircularProgress from '@mui/material/CircularProgress';
import { type ReactNode, useEffect, useRef, useState } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import type { ImageRecord } from '../imageRecord.ts';
import { PictureFailure } from '../PictureFailure.tsx';
import type { PictureZoom } from './PictureZoom.ts';
import { useZoomGestures } from './useZoomGestures.ts';
import { useZoomLevel } from './useZoomLevel.ts';
import type { Size } from './zoomView.ts';

import css from './viewer.module.css';

interface ZoomAreaProps {
  record: Pick<ImageRecord, 'src' | 'alt' | 'contentURN' | 'ground'>;
  zoom: PictureZoom;
  /** Given classes of the area and its picture. */
  names: { area: string; picture?: string };
  crossOrigin?: 'anonymous' | 'use-credentials';
  /** Covers the picture and moves with it; drawn once its size is known, in its own pixels. */
  drawLayer?: (picture: Size) => ReactNode;
  /** The side from which the picture comes in. */
  entersFrom?: 'next' | 'prev';
  children?: ReactNode;
}

/** The picture, as large as there is room, or larger and to be moved about. */
export function ZoomArea(props: ZoomAreaProps) {
  const { record, zoom, names, crossOrigin, drawLayer, entersFrom, children } = props;
  const area = useRef<HTMLDivElement>(null);
  const image = useRef<HTMLImageElement>(null);
  const layer = useRef<HTMLDivElement>(null);
  const thumbX = useRef<HTMLDivElement>(null);
  const thumbY = useRef<HTMLDivElement>(null);
  const isZoomed = useZoomLevel(zoom) > 0;
  const [settled, setSettled] = useState<{ src: string; size?: Size }>();
  const isSettled = settled?.src === record.src;
  const hasFailed = isSettled && !settled.size;
  useZoomGestures(area, zoom);

  useEffect(() => {
    const element = area.current!;
    const watcher = new ResizeObserver(() =>
      zoom.measure({ area: { width: element.clientWidth, height: element.clientHeight } }),
    );
    watcher.observe(element);
    return () => watcher.disconnect();
  }, [zoom]);

  useEffect(
    () =>
      zoom.attach({
        image: image.current!,
        layer: layer.current!,
        thumbX: thumbX.current!,
        thumbY: thumbY.current!,
      }),
    [zoom],
  );

  const handleLoaded = () => {
    const { naturalWidth, naturalHeight, style } = image.current!;
    // Drawings can be without a size of their own.
    const size = { width: naturalWidth || 1, height: naturalHeight || 1 };
    zoom.measure({ picture: size });
    // A frame earlier than it would be drawn.
    style.opacity = '1';
    setSettled({ src: record.src, size });
  };

  return (
    <div ref={area} className={joinClasses(css.area, names.area, isZoomed && 'img-zoom-scroll')}>
      <img
        ref={image}
        src={record.src}
        alt={record.alt ?? ''}
        crossOrigin={crossOrigin}
        className={joinClasses(
          css.picture,
          names.picture,
          isZoomed && 'img-zoom-move',
          entersFrom && css[entersFrom],
        )}
        // Where the arrow keys move it.
        // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
        tabIndex={isZoomed ? 0 : -1}
        draggable={false}
        data-contenturn={record.contentURN}
        style={{ opacity: isSettled && !hasFailed ? 1 : 0, background: record.ground }}
        onLoad={handleLoaded}
        onError={() => setSettled({ src: record.src })}
      />
      <div
        ref={layer}
        className={css.layer}
        onFocus={({ target }) => bringIntoSight(target, area.current!, zoom)}
      >
        {isSettled && settled.size && drawLayer?.(settled.size)}
      </div>
      {!isSettled && <CircularProgress className={css.waiting} aria-hidden />}
      {hasFailed && <PictureFailure alt={record.alt} isSpoken />}
      {children}
      <div className={joinClasses(css.bar, css.across, 'scrollbarx')} aria-hidden>
        <div ref={thumbX} className={joinClasses(css.thumb, 'thumbx')} onPointerDown={drag(zoom, 'x')} />
      </div>
      <div className={joinClasses(css.bar, css.down, 'scrollbary')} aria-hidden>
        <div ref={thumbY} className={joinClasses(css.thumb, 'thumby')} onPointerDown={drag(zoom, 'y')} />
      </div>
    </div>
  );
}

/** The keys come to places of an enlarged picture that lie out of sight. */
function bringIntoSight(target: Element, area: Element, zoom: PictureZoom): void {
  if (zoom.getLevel() === 0 || !target.matches(':focus-visible')) return;
  const place = target.getBoundingClientRect();
  const seen = area.getBoundingClientRect();
  const isSeen =
    place.left >= seen.left &&
    place.right <= seen.right &&
    place.top >= seen.top &&
    place.bottom <= seen.bottom;
  if (isSeen) return;
  zoom.moveBy(
    (seen.left + seen.right - place.left - place.right) / 2,
    (seen.top + seen.bottom - place.top - place.bottom) / 2,
    0.3,
  );
}

/** Moves the picture with the thumb of a scroll bar. */
function drag(zoom: PictureZoom, direction: 'x' | 'y') {
  return ({ currentTarget: thumb, pointerId, clientX, clientY }: React.PointerEvent<HTMLElement>) => {
    const { width, height } = thumb.parentElement!.getBoundingClientRect();
    const release = new AbortController();
    let last = { clientX, clientY };
    const follow = (now: PointerEvent) => {
      if (direction === 'x') zoom.scrollBy((now.clientX - last.clientX) / width, 0);
      else zoom.scrollBy(0, (now.clientY - last.clientY) / height);
      last = now;
    };
    thumb.setPointerCapture(pointerId);
    thumb.addEventListener('pointermove', follow, release);
    thumb.addEventListener('lostpointercapture', () => release.abort(), release);
  };
}
