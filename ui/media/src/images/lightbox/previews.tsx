import { Overlay, Thumbnail } from '@velmora/framework/components';
import type { CSSProperties, MouseEvent } from 'react';

import { useMediaPlace } from '../../controls/place/mediaPlace.ts';
import { OverWindow } from '../../controls/place/OverWindow.tsx';
import { joinClasses } from '../../controls/place/themes.ts';
import { getScopeClass, MEDIA_VERSION } from '../../core/build.ts';
import type { GalleryData } from '../../core/galleryData.ts';
import { useMediaText, withMediaTexts } from '../../core/MediaTexts.tsx';
import type { MediaMessageId } from '../../core/messages/mediaMessages.ts';
import { useViewerState, type ViewerSwitches } from '../cards/useViewerState.tsx';
import { plainText } from '../contentTexts.ts';
import { type LightboxItem, pictureOf } from '../hotspots/hotspotRecord.ts';
import { ImageLightbox, type ImageLightboxProps } from './ImageLightbox.tsx';

import css from '../cards/cards.module.css';

interface SharedProps extends ViewerSwitches {
  locale?: string;
  parentSelector?: () => HTMLElement;
  onClose?: () => void;
  useCredentials?: boolean;
  anonymous?: boolean;
  contentURN?: string;
  additionalGaData?: Record<string, unknown>;
  analyticsEventData?: Record<string, unknown>;
}

export interface ImageViewerPreviewProps extends SharedProps {
  data: LightboxItem;
  showMinimize?: boolean;
  onScreenMinimize?: (id?: string, type?: string) => void;
  customStyles?: CSSProperties;
}

export interface ImageSlideshowPreviewProps extends SharedProps {
  data: GalleryData<LightboxItem>;
  /** Another class of the card's picture. */
  cls?: string;
}

/** A picture, or one with pins, that opens in the lightbox. */
export function ImageViewerPreview(props: ImageViewerPreviewProps) {
  const { data, showMinimize, onScreenMinimize, customStyles, onClose } = props;
  const text = useMediaText();
  const { page } = useMediaPlace();
  const isHotspot = data.type === 'hotspot';
  const viewer = useViewerState(props, isHotspot ? 'HotSpot' : 'ImageViewer');
  const close = () => {
    viewer.close();
    onClose?.();
  };
  const { src, alt } = pictureOf(data);
  return (
    <Preview
      {...props}
      name={text(isHotspot ? 'HotspotPreview' : 'ImageViewerPreview')}
      picture={data.thumbnail ?? { src, alt }}
      className="ferrow-image-viewer-v1"
      pictureClass={data.cls}
      callToAction={isHotspot ? 'HotspotCallToAction' : undefined}
      viewer={viewer}
      lightbox={{
        title: data.title,
        items: [data],
        closeCallBack: close,
        showMinimize,
        onScreenMinimize: () => {
          close();
          onScreenMinimize?.(data.id, data.type);
        },
        customStyles,
        isRightToLeft: page.querySelector('[dir="rtl"]') !== null,
        additionalGaDataFromData: data.additionalGaData,
      }}
    />
  );
}

/** A gallery that opens in the lightbox. */
export function ImageSlideshowPreview(props: ImageSlideshowPreviewProps) {
  const { data, cls, onClose } = props;
  const text = useMediaText();
  const viewer = useViewerState(props, 'ImageSlideShow', text('SlideshowCallToAction'));
  const close = () => {
    viewer.close();
    onClose?.();
  };
  return (
    <Preview
      {...props}
      name={text('ImageSlideshowPreview')}
      picture={data.thumbnail}
      className="ferrow-image-slideshow"
      pictureClass={joinClasses('thumbnail', cls)}
      callToAction="SlideshowCallToAction"
      viewer={viewer}
      lightbox={{ title: data.title, items: data.gallery, closeCallBack: close }}
    />
  );
}

interface PreviewProps extends SharedProps {
  data: { title?: LightboxItem['title'] };
  /** What kind of card it is. */
  name: string;
  picture?: { src: string; alt?: string };
  className: string;
  pictureClass?: string;
  callToAction?: MediaMessageId;
  viewer: ReturnType<typeof useViewerState>;
  lightbox: ImageLightboxProps;
}

function Preview(props: PreviewProps) {
  const { data, name, picture, className, callToAction, viewer, lightbox, standAloneMode, node } = props;
  const text = useMediaText();
  const title = `${name} ${plainText(data.title)}`.trim();
  return (
    <>
      {!standAloneMode && !node && (
        <div
          className={joinClasses(css.card, className, 'velmora-component', getScopeClass())}
          data-componentversion={MEDIA_VERSION}
        >
          <div
            // The thumbnail in it is a button, which keys press.
            role="presentation"
            className={css.opener}
            onClick={(event: MouseEvent) => viewer.handleClick(event)}
          >
            <span className="sr-only">{title}</span>
            <Thumbnail
              data={picture}
              imageTitle={title}
              isAllowDataStringForImage
              isImagePreview
              imgCls={props.pictureClass}
              contentURN={props.contentURN}
              useCredentials={props.useCredentials}
              anonymous={props.anonymous}
            />
            {callToAction && <Overlay ariaHidden="true" callToAction={text(callToAction)} />}
          </div>
        </div>
      )}
      {viewer.isOpen && lightbox.items.length > 0 && (
        <OverWindow onLeave={lightbox.closeCallBack}>
          <div className={className}>
            <ImageLightbox
              {...lightbox}
              locale={props.locale}
              parentSelector={props.parentSelector}
              useCredentials={props.useCredentials}
              anonymous={props.anonymous}
              additionalGaData={props.additionalGaData}
              analyticsEventData={props.analyticsEventData}
            />
          </div>
        </OverWindow>
      )}
    </>
  );
}

export const ImageViewerPreviewComponent = withMediaTexts(ImageViewerPreview);
export const ImageSlideshowPreviewComponent = withMediaTexts(ImageSlideshowPreview);
