import { mediaComponents } from '@velmora/media/components';
import { type ComponentType, lazy, Suspense } from 'react';

/** Where a gallery stands in the window, in pixels; without a width it finds its own place. */
export interface GalleryPlace {
  top: number;
  left: number;
  width: number;
  height: number;
}

interface LauncherProps {
  embeddedLightBoxReferenceDimensions?: Partial<GalleryPlace>;
  handleCloseImageVideoGallery?: () => void;
  /** As the book is read. */
  isRightToLeft?: boolean;
}

interface GalleryProps {
  data: object;
  locale?: string;
  standAloneMode?: boolean;
  embeddedLightBoxReferenceDimensions?: Partial<Record<keyof GalleryPlace, string>>;
  onClose?: () => void;
  isRightToLeft?: boolean;
}

/** Opens a gallery over the pages, with the reader's bars in reach. */
function LaunchedGallery(props: LauncherProps & { Gallery: ComponentType<GalleryProps>; data: object }) {
  const { Gallery, data, embeddedLightBoxReferenceDimensions: place = {} } = props;
  const lengths = Object.entries(place).map(([side, pixels]) => [side, `${pixels}px`]);
  return (
    <Suspense>
      <Gallery
        data={data}
        locale={document.documentElement.lang}
        standAloneMode
        embeddedLightBoxReferenceDimensions={(place.width ?? 0) > 0 ? Object.fromEntries(lengths) : {}}
        onClose={props.handleCloseImageVideoGallery}
        isRightToLeft={props.isRightToLeft}
      />
    </Suspense>
  );
}

const ImageGallery = lazy(async () => ({
  default: (await mediaComponents.NewImageSlideshowPreviewComponent()) as ComponentType<GalleryProps>,
}));

export function ImageGalleryLauncher({
  ImageGalleryData,
  ...launcher
}: LauncherProps & { ImageGalleryData: object }) {
  return <LaunchedGallery {...launcher} Gallery={ImageGallery} data={ImageGalleryData} />;
}

const VideoGallery = lazy(async () => ({
  default: (await mediaComponents.VideoPlayerSlideShowComponent()) as ComponentType<GalleryProps>,
}));

export function VideoGalleryLauncher({
  VideoGalleryData,
  ...launcher
}: LauncherProps & { VideoGalleryData: object }) {
  return <LaunchedGallery {...launcher} Gallery={VideoGallery} data={VideoGalleryData} />;
}

/** What a link of class "lightbox" can open over the pages, by the component that its record names. */
export const GALLERY_LAUNCHERS: Partial<
  Record<string, (data: object, launcher: LauncherProps) => React.ReactNode>
> = {
  NewImageSlideshowPreviewComponent: (data, launcher) => (
    <ImageGalleryLauncher {...launcher} ImageGalleryData={data} />
  ),
  VideoPlayerSlideShowComponent: (data, launcher) => (
    <VideoGalleryLauncher {...launcher} VideoGalleryData={data} />
  ),
};
