import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';
import {
  type CSSProperties,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import { useAnnouncement } from '../../controls/useAnnouncement.ts';
import { useTimer } from '../../controls/useTimer.ts';
import { getScopeClass } from '../../core/build.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { useReport } from '../../core/useReport.ts';
import { hasContent, plainText } from '../contentTexts.ts';
import { HotspotImage } from '../hotspots/HotspotImage.tsx';
import { hasPins, type LightboxItem, pictureOf } from '../hotspots/hotspotRecord.ts';
import { hearResize, usePixelRatio } from '../hotspots/pixelRatio.ts';
import { reportId } from '../reportId.ts';
import { PictureZoom } from '../viewer/PictureZoom.ts';
import { useZoomLevel } from '../viewer/useZoomLevel.ts';
import type { Size } from '../viewer/zoomView.ts';
import { LightboxFooter } from './LightboxFooter.tsx';
import { LightboxHeader, UCALightboxHeader } from './LightboxHeader.tsx';
import { LightboxNavigation } from './LightboxNavigation.tsx';
import { ViewerLightbox } from './ViewerLightbox.tsx';

/** What is shown, in its own size and in that in which all of it fits. */
interface ActiveImageInfo extends Size {
  src: string;
  targetWidth: number;
  targetHeight: number;
}

export interface ImageLightboxProps {
  title?: Content;
  displayTitle?: Content;
  items: readonly LightboxItem[];
  /** The host then takes the lightbox away. */
  closeCallBack: () => void;
  /** From 0, where all of the picture is seen, to 300. */
  onZoomChange?: (zoomLevel: number) => void;
  parentSelector?: () => HTMLElement;
  onResize?: () => void;
  wrapperClassName?: string;
  getActiveImageInfo?: (picture: ActiveImageInfo) => void;
  /** Opens one step closer. */
  zoomType?: string;
  showMinimize?: boolean;
  onScreenMinimize?: () => void;
  useCredentials?: boolean;
  anonymous?: boolean;
  customStyles?: CSSProperties;
  locale?: string;
  isRightToLeft?: boolean;
  additionalGaDataFromData?: Record<string, unknown> | false;
  additionalGaData?: Record<string, unknown>;
  analyticsEventData?: Record<string, unknown>;
  /** The picture belongs to a sequence, whose host brings the footer. */
  isUCA?: boolean;
  isUCAModal?: boolean;
  ucaFooter?: ReactNode;
  transitionItem?: (picture: ReactNode) => ReactNode;
}

/** Levels as hosts and reports know them. */
const toPercent = (level: number) => Math.trunc(level * 100 * 100) / 100;
/** What sequences of pictures are shown on. */
const DARK_GROUND = {
  background: '#000000',
  color: '#ffffff',
  '--media-tint': 'rgb(255 255 255 / 18%)',
  '--media-focus': '#ffffff',
};
/** In milliseconds: the wheel goes through many levels until it rests. */
const REST = 200;

/** One picture, one with pins, or a gallery of both, as large as the window. */
export function ImageLightbox(props: ImageLightboxProps) {
  const { items, closeCallBack, isUCA, isUCAModal } = props;
  const text = useMediaText();
  const [zoom] = useState(() => new PictureZoom());
  const level = useZoomLevel(zoom);
  const [index, setIndex] = useState(0);
  const [hideCaption, setHideCaption] = useState(false);
  const [hideLongAltText, setHideLongAltText] = useState(true);
  const { announcement, announce } = useAnnouncement();
  const surface = useRef<HTMLDivElement>(null);

  const item = items[index] ?? items[0]!;
  const picture = pictureOf(item);
  const alt = Utilities.unescapeHtmlStr(picture.alt ?? '');
  const longAltText = hasContent(item.longDescription) ? item.longDescription : item.image?.longDescription;
  const hasLongAltText = hasContent(longAltText);
  const isReading = hasLongAltText && !hideLongAltText;
  const isGallery = items.length > 1;
  const hasCaption = hasContent(item.caption);
  const gaData = {
    additionalGaDataFromData: props.additionalGaDataFromData,
    additionalGaData: props.additionalGaData,
    analyticsEventData: props.analyticsEventData,
  };

  const report = useReport(...Object.values(gaData));
  const tell = (action: string, about = item, fields: object = {}, category = 'ImageSlideShow') =>
    report({
      category,
      action,
      data: { Title: about.title, ID: reportId(about) },
      contentId: reportId(about),
      ...fields,
    });
  const tellZoom = (action: string, fields?: object) => {
    const single = item.type === 'hotspot' ? 'HotSpot' : 'ImageViewer';
    tell(action, item, fields, isGallery ? 'ImageSlideShow' : single);
  };
  useZoomReports(zoom, props.zoomType, (zoomValue) => {
    props.onZoomChange?.(zoomValue);
    tellZoom('ClickZoom', { zoomValue });
  });
  useResize(props.onResize);
  const pixelRatio = usePixelRatio();

  const stepZoom = (isCloser: boolean) => () => {
    const before = zoom.getLevel();
    if (isCloser) zoom.zoomIn();
    else zoom.zoomOut();
    const now = toPercent(zoom.getLevel());
    const limit = isCloser ? now === 300 && 'Maximum' : now === 0 && 'Minimum';
    // English in every language.
    if (zoom.getLevel() !== before) {
      props.onZoomChange?.(now);
      announce(`Zoom ${isCloser ? 'in' : 'out'} to ${now}% ${limit ? `Reached ${limit} Zoom` : ''}`);
    }
    tellZoom(isCloser ? 'Zoom In' : 'Zoom Out');
  };
  const show = (next: number) => {
    zoom.reset();
    setIndex(next);
  };
  const move = (isForward: boolean) => {
    if (level > 0 || !isGallery) return;
    const neighbour = items[index + (isForward ? 1 : -1)]?.title ?? '';
    if (isForward) tell('MoveNext', item, { nextItemTitle: neighbour });
    else tell('MovePrev', item, { previousItemTitle: neighbour });
    show((index + (isForward ? 1 : -1) + items.length) % items.length);
  };
  const focusLater = useFocusLater(surface);

  const header = {
    onZoomIn: stepZoom(true),
    onZoomOut: stepZoom(false),
    onClose: closeCallBack,
    title: props.title,
    displayTitle: props.displayTitle,
  };
  const hasFooter = level === 0 && (isGallery || (hasCaption && !hideCaption));
  const isRightToLeft = props.locale === 'ar' || props.isRightToLeft;
  return (
    <ViewerLightbox
      picture={{ src: picture.src, alt }}
      zoom={zoom}
      label={alt || plainText(props.title) || text('ImageViewerPreview')}
      onCloseRequest={closeCallBack}
      crossOrigin={crossOriginOf(props)}
      className={joinClasses(
        getScopeClass(),
        props.wrapperClassName ?? 'image-light-box',
        isRightToLeft && 'image-light-box-rtl',
        isGallery && !isUCA && 'ImageSlideshow',
        // A window that is enlarged so far has little room.
        pixelRatio > 3 && hasPins(item) && 'zoom-size-above-250',
      )}
      style={{ ...(isUCA && DARK_GROUND), ...props.customStyles }}
      parent={props.parentSelector?.()}
      isRightToLeft={isRightToLeft}
      wrapperId="elmDtgDoNotDelete"
      header={
        <div ref={surface}>
          {isUCA ? (
            <UCALightboxHeader {...header} />
          ) : (
            <LightboxHeader
              {...header}
              onCaptonToggle={() => {
                setHideCaption(!hideCaption);
                if (hideCaption) focusLater('.image-lightbox-footer .caption-content');
                tell('HideCaption');
              }}
              hideCaption={hideCaption}
              showCaption={hasCaption && level === 0}
              showZoomControls={!isReading}
              hasLongAltText={hasLongAltText && level === 0}
              hideLongAltText={hideLongAltText}
              onLongAltTextToggle={() => {
                setHideLongAltText(!hideLongAltText);
                if (hideLongAltText) focusLater('.long-description-panel');
              }}
              showMinimize={props.showMinimize}
              onScreenMinimize={props.onScreenMinimize}
              isHotspot={item.type === 'hotspot'}
              isZoomIn={level > 0}
            />
          )}
          <span className="sr-only" aria-live="assertive">
            {announcement}
          </span>
        </div>
      }
      imageNavigation={
        isGallery &&
        level === 0 && (
          <LightboxNavigation
            onMovePrev={() => move(false)}
            onMoveNext={() => move(true)}
            imageIndex={index}
            imagesTotal={items.length}
          />
        )
      }
      footer={
        isUCA || isUCAModal
          ? props.ucaFooter
          : hasFooter && (
              <LightboxFooter
                imageItems={items}
                imageIndex={index}
                hideCaption={hideCaption}
                onImageChange={(next) => {
                  tell('TabChange', items[next], { tabIndex: next });
                  show(next);
                }}
              />
            )
      }
      longAltText={longAltText}
      showLongAltText={isReading}
      drawHotspots={(size) => (
        <>
          <ActivePicture {...size} src={picture.src} zoom={zoom} onKnown={props.getActiveImageInfo} />
          {hasPins(item) && (
            <HotspotImage
              key={index}
              data={item}
              picture={size}
              isWhole={level === 0}
              showLongAltText={isReading}
              {...gaData}
            />
          )}
        </>
      )}
      transitionItem={isUCAModal ? props.transitionItem : undefined}
      pictureClass={isUCAModal && level > 0 && 'uca-currentimage-transition'}
      hasNeighbours={isGallery}
      onMove={move}
    />
  );
}

function crossOriginOf({ useCredentials, anonymous }: ImageLightboxProps) {
  if (useCredentials) return 'use-credentials';
  return anonymous ? 'anonymous' : undefined;
}

/** Tells of the levels at which the zoom has come to rest, whatever led there. */
function useZoomReports(zoom: PictureZoom, start: string | undefined, tell: (percent: number) => void) {
  const timer = useTimer();
  const tellLatest = useEffectEvent(() => tell(toPercent(zoom.getLevel())));
  const [isCloser] = useState(Boolean(start));
  useEffect(() => {
    const end = zoom.subscribe(() => timer.start(REST, () => tellLatest()));
    if (isCloser) zoom.zoomIn();
    return end;
  }, [zoom, timer, isCloser]);
}

function useResize(onResize?: () => void): void {
  const tell = useEffectEvent(() => onResize?.());
  useEffect(() => hearResize(() => tell()), []);
}

/** The focus goes to what a button has brought, once that is there. */
function useFocusLater(surface: React.RefObject<HTMLElement | null>) {
  const timer = useTimer();
  return (selector: string) =>
    timer.start(100, () => {
      surface.current?.closest('[role="dialog"]')?.querySelector<HTMLElement>(selector)?.focus();
    });
}

interface ActivePictureProps extends Size {
  src: string;
  zoom: PictureZoom;
  onKnown: ImageLightboxProps['getActiveImageInfo'];
}

/** Tells the host what is shown. */
function ActivePicture({ zoom, onKnown, ...picture }: ActivePictureProps) {
  useLayoutEffect(() => {
    const { width, height } = zoom.getFittedSize();
    onKnown?.({ ...picture, targetWidth: width, targetHeight: height });
  });
  return null;
}
