import CircularProgress from '@mui/material/CircularProgress';
import { Utilities } from '@velmora/framework/utilities';
import { type MouseEvent, useState } from 'react';

import { OverWindow } from '../../controls/place/OverWindow.tsx';
import { joinClasses } from '../../controls/place/themes.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { cleanCaption, hasContent } from '../contentTexts.ts';
import { type ImageGallery, type ImageRecord, isGallery } from '../imageRecord.ts';
import { PagePicture } from '../PictureFailure.tsx';
import { CaptionPanel } from '../viewer/CaptionPanel.tsx';
import { keyOf, type OpeningKey } from '../viewer/ImageViewerHeader.tsx';
import { ZoomableImageViewer } from '../viewer/ZoomableImageViewer.tsx';
import { EmbeddedGalleryScroller } from './EmbeddedGalleryScroller.tsx';

import css from './EmbeddedGallery.module.css';

interface EmbeddedGalleryViewProps {
  items: ImageRecord | ImageGallery;
  contentURN?: string;
  namespace: string;
}

const SLIDES = 8;

/** A gallery in the text of a page: a picture with its caption, and all of them small below. */
export function EmbeddedGalleryView({ items, contentURN, namespace }: EmbeddedGalleryViewProps) {
  const [index, setIndex] = useState(0);
  const pictures = isGallery(items) ? items.gallery : [items];
  const record = pictures[index];
  if (!record) return null;
  const caption = cleanCaption(record.caption);
  const [hasTitle, hasCaption] = [hasContent(record.title), hasContent(caption)];
  return (
    <div
      className={joinClasses(css.view, 'image-viewer3 image-gallery-embedded-view', namespace)}
      data-contenturn={contentURN}
    >
      <div className={css.row}>
        <div className={joinClasses(css.first, 'content-column-1')}>
          <EmbeddedGalleryImage imageData={record} namespace={namespace} isMultipleImages />
        </div>
        {(hasTitle || hasCaption) && (
          <div className={joinClasses(css.second, 'content-column-2')}>
            <div className="image-caption-container">
              {hasTitle && <div className={css.title}>{Utilities.textFromContent(record.title)}</div>}
              {hasCaption && <CaptionPanel caption={caption} embeddedMode />}
            </div>
          </div>
        )}
      </div>
      {pictures.length > 1 && (
        <EmbeddedGalleryScroller
          data={pictures}
          setCurrentImage={setIndex}
          slidesToShow={SLIDES}
          slidesToScroll={SLIDES}
        />
      )}
    </div>
  );
}

interface EmbeddedGalleryImageProps {
  imageData: ImageRecord;
  namespace: string;
  isMultipleImages?: boolean;
}

function EmbeddedGalleryImage({ imageData, namespace, isMultipleImages }: EmbeddedGalleryImageProps) {
  const text = useMediaText();
  const [opened, setOpened] = useState<{ key?: OpeningKey }>();
  const [isLoaded, setLoaded] = useState(false);
  const close = () => setOpened(undefined);
  return (
    <>
      <button
        type="button"
        className={css.picture}
        onClick={(event: MouseEvent) => setOpened({ key: keyOf(event) })}
      >
        {!isLoaded && <CircularProgress size={50} thickness={2} className={css.waiting} aria-hidden />}
        <PagePicture
          src={imageData.src}
          alt={imageData.alt || text('ImageViewerPreview')}
          onLoad={() => setLoaded(true)}
          onError={() => setLoaded(true)}
        />
      </button>
      {opened && (
        <OverWindow onLeave={close}>
          <div className="ferrow-image-viewer-v1">
            <ZoomableImageViewer
              open
              items={imageData}
              closeCallBack={close}
              handleLightboxClose={close}
              embeddedMode
              enableNewUI
              namespace={namespace}
              isMultipleImages={isMultipleImages}
              openedByKey={opened.key}
            />
          </div>
        </OverWindow>
      )}
    </>
  );
}
