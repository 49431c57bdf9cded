import CircularProgress from '@mui/material/CircularProgress';
import { Overlay, Thumbnail } from '@velmora/framework/components';
import { type MouseEvent, useEffect, useEffectEvent } from 'react';

import { useMediaPlace } from '../../controls/place/mediaPlace.ts';
import { OverWindow } from '../../controls/place/OverWindow.tsx';
import { joinClasses } from '../../controls/place/themes.ts';
import { getScopeClass, MEDIA_VERSION, useMediaBuild } from '../../core/build.ts';
import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import { useMediaText, withMediaTexts } from '../../core/MediaTexts.tsx';
import { plainText } from '../contentTexts.ts';
import { type ImageGallery, type ImageRecord, isGallery } from '../imageRecord.ts';
import { reportId } from '../reportId.ts';
import { ImageTitleHeader } from '../viewer/ImageTitleHeader.tsx';
import type { OpeningKey } from '../viewer/ImageViewerHeader.tsx';
import type { PlaceInWindow } from '../viewer/ViewerDialog.tsx';
import { ZoomableImageViewer } from '../viewer/ZoomableImageViewer.tsx';
import { EmbeddedGalleryView } from './EmbeddedGalleryView.tsx';
import { useCroppedRecord } from './useCroppedRecord.ts';
import { useViewerState, type ViewerSwitches } from './useViewerState.tsx';

import css from './cards.module.css';

/** What a host can do with a card. */
export interface ImageCard {
  openLightBox: () => void;
}

export interface NewImageViewerPreviewProps extends ViewerSwitches {
  data: ImageRecord | ImageGallery;
  getRef?: (card: ImageCard | undefined) => void;
  onClose?: () => void;
  useCredentials?: boolean;
  anonymous?: boolean;
  /** Stands in the text of a page: galleries are laid out there, pictures have their icons beside them. */
  embeddedMode?: boolean;
  /** The data is a gallery, behind a thumbnail of its own. */
  slideshow?: boolean;
  contentURN?: string;
  isXrayImage?: boolean;
  additionalGaData?: Record<string, unknown>;
  analyticsEventData?: Record<string, unknown>;
  embeddedLightBoxReferenceDimensions?: PlaceInWindow | false;
  enableRotate?: boolean;
  enableNewUI?: boolean;
  enableAIButton?: boolean;
  onAIButtonClick?: (event: MouseEvent) => void;
  centerIcon?: boolean;
  /** Goes through a gallery from right to left. */
  isRightToLeft?: boolean;
  /** How the host was asked to open the viewer. */
  openedByKey?: OpeningKey;
}

/** A picture or gallery on a page, which opens in the zoomable viewer. */
function NewImageViewerPreview(props: NewImageViewerPreviewProps) {
  const { data, standAloneMode, node, embeddedMode = false, slideshow = false, getRef, onClose } = props;
  const { phoneLayouts } = useMediaBuild();
  const category = findCategory(data);
  const viewer = useViewerState(props, category);
  const picture = isGallery(data) ? undefined : data;
  const cropped = useCroppedRecord(picture);

  const openLightBox = useEffectEvent(() => viewer.open());
  const handOver = useEffectEvent((card?: ImageCard) => getRef?.(card));
  useEffect(() => {
    handOver({ openLightBox: () => openLightBox() });
    return () => handOver();
  }, []);

  if (embeddedMode && slideshow && !standAloneMode) {
    return (
      <div className={joinClasses('image-gallery-embedded', getScopeClass())}>
        <EmbeddedGalleryView items={data} contentURN={props.contentURN} namespace={getScopeClass()} />
      </div>
    );
  }
  const close = () => {
    viewer.close();
    onClose?.();
  };
  return (
    <>
      {!standAloneMode && !node && (
        <Card {...props} picture={picture && cropped} onClick={viewer.handleClick} />
      )}
      {viewer.isOpen && (
        <OverWindow onLeave={close}>
          <div className={joinClasses('image-viewer-wrapper', getScopeClass())}>
            <ZoomableImageViewer
              {...props}
              open
              items={cropped ?? data}
              closeCallBack={close}
              handleLightboxClose={close}
              embeddedMode={embeddedMode}
              namespace={getScopeClass()}
              eventsParameters={{ category, contentId: reportId(data), componentVersion: MEDIA_VERSION }}
              analyticsEventDataFromData={data.additionalGaData ?? false}
              isMobile={phoneLayouts && DeviceDetection.isMobile()}
              openedByKey={viewer.openedByKey ?? props.openedByKey}
            />
          </div>
        </OverWindow>
      )}
    </>
  );
}

interface CardProps extends NewImageViewerPreviewProps {
  /** Nothing for a gallery, or while a part of the picture is cut out. */
  picture?: ImageRecord;
  onClick: (event: MouseEvent) => void;
}

function Card(props: CardProps) {
  const { data, picture, embeddedMode, slideshow, contentURN, useCredentials, anonymous, onClick } = props;
  const text = useMediaText();
  const { isShown } = useMediaPlace();
  const record = isGallery(data) ? undefined : data;
  const isWaiting = record && !picture;
  const { src = '', alt, width, height } = picture ?? {};
  const whole = { className: 'thumbnail', alt, src, width, height };
  return (
    <div
      className={joinClasses(
        css.card,
        'ferrow-image-viewer-v1 velmora-component image-viewer-preview-wrapper',
        getScopeClass(),
      )}
      data-componentversion={MEDIA_VERSION}
    >
      <div
        // The thumbnail in it is a button, which keys press.
        role="presentation"
        className={joinClasses(
          css.opener,
          embeddedMode ? 'image-cursor-style-zoom' : 'image-cursor-style-pointer',
          'image-viewer-top-right-icon',
        )}
        onClick={onClick}
      >
        <span className="sr-only">{`${text('ImageViewerPreview')} ${plainText(data.title)}`}</span>
        {isWaiting ? (
          <CircularProgress aria-hidden />
        ) : (
          <Thumbnail
            data={record?.cropInfo || (!slideshow && !data.thumbnail) ? whole : data.thumbnail}
            isAllowDataStringForImage
            isImagePreview
            imageTitle={plainText(data.title) || text('ImageViewerPreview')}
            imgCls={data.cls}
            classAttribute={record?.classAttribute}
            contentURN={slideshow ? contentURN : record?.contentURN}
            useCredentials={useCredentials}
            anonymous={anonymous}
          />
        )}
        {isGallery(data) && <Overlay ariaHidden="true" callToAction={text('SlideshowCallToAction')} />}
      </div>
      {embeddedMode && record && (record.longDescription || record.scaleImage) && (
        <div className={css.icons}>
          <ImageTitleHeader data={record} icons={['longDescription', 'scaleMarker']} embeddedMode />
          {/* There before somebody asks for it. Styles of books show pictures that are only marked as hidden. */}
          {record.scaleImage && isShown && (
            <img style={{ display: 'none' }} src={record.scaleImage.resourcePath} alt="" />
          )}
        </div>
      )}
    </div>
  );
}

/** The category under which everything about a picture is reported. */
function findCategory(data: ImageRecord | ImageGallery): 'HotSpot' | 'ImageSlideShow' | 'Image' {
  if (data.type === 'hotspot') return 'HotSpot';
  return isGallery(data) ? 'ImageSlideShow' : 'Image';
}

export const NewImageViewerPreviewComponent = withMediaTexts(NewImageViewerPreview);

export const NewImageSlideshowPreviewComponent = withMediaTexts(function NewImageSlideshowPreview(
  props: NewImageViewerPreviewProps,
) {
  return <NewImageViewerPreview {...props} slideshow />;
});
