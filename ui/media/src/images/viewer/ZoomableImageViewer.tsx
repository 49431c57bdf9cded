import { isCalm } from '@velmora/framework/theme';
import { type KeyboardEvent, type MouseEvent, useEffect, useRef, useState } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import { useTimer } from '../../controls/useTimer.ts';
import { getScopeClass } from '../../core/build.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { cleanCaption, hasContent, plainText } from '../contentTexts.ts';
import { type ImageGallery, type ImageRecord, isGallery } from '../imageRecord.ts';
import { LongDescriptionPanel, scrollLongDescription } from '../LongDescriptionPanel.tsx';
import { reportId } from '../reportId.ts';
import { CaptionPanel } from './CaptionPanel.tsx';
import { ImageViewerHeader, type ImageViewerHeaderProps, type OpeningKey } from './ImageViewerHeader.tsx';
import { lookAround } from './lookAround.ts';
import { PictureZoom } from './PictureZoom.ts';
import { ScaleMarkerDialog } from './ScaleMarkerDialog.tsx';
import { type LeavingPicture, SlidingPicture } from './SlidingPicture.tsx';
import { ThumbnailScroller, type ThumbnailScrollerProps } from './ThumbnailScroller.tsx';
import type { Direction } from './thumbnailStrip.ts';
import { useZoomLevel } from './useZoomLevel.ts';
import { type PlaceInWindow, ViewerDialog } from './ViewerDialog.tsx';
import { ZoomArea } from './ZoomArea.tsx';
import { MAX_ZOOM_LEVEL } from './zoomView.ts';

import css from './viewer.module.css';

export interface ZoomableImageViewerProps {
  open?: boolean;
  items: ImageRecord | ImageGallery;
  /** What the reports of a gallery begin with. */
  eventsParameters?: ThumbnailScrollerProps['eventsParameters'];
  handleLightboxClose?: () => void;
  closeCallBack?: () => void;
  /** Title and caption stand behind an icon. */
  embeddedMode?: boolean;
  /** The picture is one of a gallery that stands in the page. */
  isMultipleImages?: boolean;
  namespace?: string;
  isXrayImage?: boolean;
  additionalGaData?: Record<string, unknown>;
  analyticsEventData?: Record<string, unknown>;
  analyticsEventDataFromData?: Record<string, unknown> | false;
  embeddedLightBoxReferenceDimensions?: PlaceInWindow | false;
  enableRotate?: boolean;
  enableNewUI?: boolean;
  enableAIButton?: boolean;
  onAIButtonClick?: (event: MouseEvent) => void;
  centerIcon?: boolean;
  isMobile?: boolean;
  isRightToLeft?: boolean;
  openedByKey?: OpeningKey;
}

/** In milliseconds. */
const SLIDE_TIME = 500;

/** The picture is made ready while all around it is still being drawn, which takes about as long. */
function decodeEarly(src: string): HTMLImageElement {
  const picture = Object.assign(new Image(), { src });
  // Who shows it says that it can't be loaded.
  picture.decode().catch(() => undefined);
  return picture;
}

/** Shows one picture, or one of a gallery at a time, as large as the window and larger. */
export function ZoomableImageViewer(props: ZoomableImageViewerProps) {
  const { open = false, items, embeddedMode = false, isMobile, openedByKey, onAIButtonClick } = props;
  const text = useMediaText();
  const [zoom] = useState(() => new PictureZoom());
  const zoomLevel = useZoomLevel(zoom);
  const [index, setIndex] = useState(0);
  const [slide, setSlide] = useState<LeavingPicture>();
  const [reading, setReading] = useState<{ key?: OpeningKey }>();
  const [scaleMarkerOpen, setScaleMarkerOpen] = useState(false);
  const [toggleCaption, setToggleCaption] = useState(true);
  const timer = useTimer();
  const goByKeys = useRef<(event: KeyboardEvent<Element>) => void>(null);
  const content = useRef<HTMLDivElement>(null);

  const pictures = isGallery(items) ? items.gallery : [items];
  const record = pictures[index] ?? pictures[0];
  useState(() => record && decodeEarly(record.src));
  const hasLongAltText = hasContent(record?.longDescription);
  const isReading = Boolean(reading) && hasLongAltText;
  useEffect(() => {
    if (isReading || document.activeElement !== document.body) return;
    // The button that has shown the text can be gone with its picture.
    content.current?.closest<HTMLElement>('[role="dialog"]')?.focus();
  }, [isReading]);
  const close = props.handleLightboxClose ?? props.closeCallBack ?? (() => undefined);
  useEffect(() => {
    if (!record) close();
  });
  if (!record) return null;

  const setCurrentImage = (next: number, direction: Direction = 'next') => {
    setSlide({ from: record, size: zoom.getFittedSize(), direction });
    zoom.reset();
    setIndex(next);
    timer.start(isCalm() ? 0 : SLIDE_TIME, () => setSlide(undefined));
  };

  const caption = cleanCaption(record.caption);
  const title = record.displayTitle ?? record.title;
  const header: ImageViewerHeaderProps = {
    title,
    imgCaption: caption,
    credits: record.credits,
    hasLongAltText,
    showLongAltText: isReading,
    zoomLevel,
    maxZoomLevel: MAX_ZOOM_LEVEL,
    mainSrc: record.src,
    embeddedMode,
    isXrayImage: props.isXrayImage,
    enableRotate: props.enableRotate,
    enableNewUI: props.enableNewUI,
    centerIcon: props.centerIcon,
    onZoomIn: zoom.zoomIn,
    onZoomOut: zoom.zoomOut,
    handleCenterIcon: zoom.centre,
    onClose: close,
    onLongAltTextToggle: (key) => setReading(reading ? undefined : { key }),
  };
  const strip: ThumbnailScrollerProps | undefined = isGallery(items)
    ? {
        items: pictures,
        index,
        setCurrentImage,
        zoomLevel,
        slidingStarted: Boolean(slide),
        eventsParameters: props.eventsParameters && {
          ...props.eventsParameters,
          data: { Title: plainText(title), ID: reportId(record) },
        },
        additionalGaData: props.additionalGaData,
        analyticsEventData: props.analyticsEventData,
        analyticsEventDataFromData: props.analyticsEventDataFromData,
      }
    : undefined;
  const dialog = {
    label: plainText(title) || record.alt || text('ImageViewerPreview'),
    place: props.embeddedLightBoxReferenceDimensions,
    isMobile,
    isRightToLeft: props.isRightToLeft,
    className: joinClasses(
      'image-viewer3',
      props.namespace ?? getScopeClass(),
      (strip || props.isMultipleImages) && 'image-viewer3-gallery',
    ),
  };

  return (
    <>
      <ViewerDialog
        {...dialog}
        open={open}
        onClose={close}
        className={joinClasses(
          'image-viewer-dialog',
          dialog.className,
          zoomLevel > 0 && 'image-viewer3-zoomed',
          embeddedMode && 'embedded-mode',
        )}
        onKeyDownCapture={(event) => lookAround(event, zoom)}
        onKeyDown={(event) => goByKeys.current?.(event)}
      >
        <div className={joinClasses('image-viewer-dialog-paper-title', isMobile && 'isMobile')}>
          <ImageViewerHeader
            {...header}
            isMobile={isMobile}
            isGallery={Boolean(strip)}
            openedByKey={openedByKey}
            enableAIButton={props.enableAIButton}
            onAIButtonClick={onAIButtonClick}
            rotationHandler={zoom.rotate}
            onScaleMaker={record.scaleImage && (() => setScaleMarkerOpen(true))}
          />
        </div>
        <div
          ref={content}
          id="elmDtgDoNotDelete"
          className={joinClasses(css.content, 'image-viewer-dialog-paper-content')}
        >
          <div
            className={joinClasses(css.column, 'image-viewer-dialog-paper-content-inner-wrapper')}
            data-thumbnailgenerationselector
          >
            <ZoomArea
              record={record}
              zoom={zoom}
              names={{ area: 'image-viewer-dialog-paper-content-image-div-container' }}
              entersFrom={slide?.direction}
            >
              {scaleMarkerOpen && (
                <ScaleMarkerDialog
                  open
                  close={() => setScaleMarkerOpen(false)}
                  scaleImage={record.scaleImage}
                />
              )}
              {slide && <SlidingPicture {...slide} />}
            </ZoomArea>
            {!embeddedMode && hasContent(caption) && (
              <CaptionPanel
                caption={caption}
                toggleCaption={toggleCaption}
                toggleCaptionChange={() => setToggleCaption(!toggleCaption)}
              />
            )}
            {strip && <ThumbnailScroller {...strip} ref={goByKeys} checkAvailLongDesc={hasLongAltText} />}
          </div>
        </div>
      </ViewerDialog>
      {open && isReading && (
        <ViewerDialog
          {...dialog}
          isSecond
          open
          onClose={() => setReading(undefined)}
          className={joinClasses(
            'image-viewer-dialog-long-alt-text image-viewer3-long-desc',
            dialog.className,
          )}
          onKeyDown={scrollLongDescription}
        >
          <ImageViewerHeader {...header} longDescriptionHeader openedByKey={reading?.key} />
          <div className={css.reading}>
            <LongDescriptionPanel longDescription={record.longDescription} />
          </div>
          {strip && <ThumbnailScroller {...strip} type="dotted" />}
        </ViewerDialog>
      )}
    </>
  );
}
