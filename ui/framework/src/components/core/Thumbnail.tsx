import type { ReactNode } from 'react';
import { useState } from 'react';

import { toPageAddress } from '../../platform/connection/fileAddress.ts';
import { useCoreBuild } from '../build.ts';
import { Utilities } from '../utilities/utilities.ts';
import { useCoreMessages } from './useCoreMessages.ts';

const DEFAULT_PICTURE = new URL('./defaultThumbnail.png', import.meta.url).href;
const PICTURE_FILE = /\.(jpe?g|gif|png)$/i;
const PICTURE_DATA = /^data:image\/(jpe?g|gif|png)[;,]/i;

export interface ThumbnailProps {
  data?: {
    src?: string;
    alt?: string;
    className?: string;
    width?: number | string;
    height?: number | string;
  };
  /** Language of the default description. */
  locale?: string;
  classAttribute?: string;
  imgCls?: string;
  useCredentials?: boolean;
  anonymous?: boolean;
  contentURN?: string;
  /** The accessible name where the picture has no description. */
  imageTitle?: string;
  /** Takes the data address of a picture too. */
  isAllowDataStringForImage?: boolean;
  /** The picture is a button, whose click the host hears. */
  isImagePreview?: boolean;
}

export function Thumbnail({
  data = {},
  locale = 'en',
  classAttribute,
  imgCls,
  useCredentials = false,
  anonymous = false,
  contentURN,
  imageTitle,
  isAllowDataStringForImage,
  isImagePreview,
}: ThumbnailProps) {
  const { describesEveryThumbnail } = useCoreBuild();
  const { thumbNailAlt } = useCoreMessages(locale);
  const [failedSource, setFailedSource] = useState<string>();

  const { src = '', alt } = data;
  const isPicture = PICTURE_FILE.test(src) || (isAllowDataStringForImage && PICTURE_DATA.test(src));
  const title = alt ? undefined : Utilities.stripHtml(imageTitle ?? '');

  return (
    <div>
      <Wrapper isButton={isImagePreview} label={title || (isImagePreview && !alt ? thumbNailAlt : undefined)}>
        <img
          className={['preview-image', classAttribute, imgCls].filter(Boolean).join(' ')}
          src={isPicture && src !== failedSource ? toPageAddress(src) : DEFAULT_PICTURE}
          alt={alt ?? (describesEveryThumbnail ? thumbNailAlt : '')}
          crossOrigin={crossOriginMode(useCredentials, anonymous)}
          data-contenturn={contentURN}
          onError={() => setFailedSource(src)}
        />
      </Wrapper>
    </div>
  );
}

interface WrapperProps {
  isButton?: boolean;
  label?: string;
  children: ReactNode;
}

/** The host hears the click of a preview, which a button gives for the keyboard too. */
function Wrapper({ isButton, label, children }: WrapperProps) {
  if (isButton) {
    return (
      <button type="button" className="preview-image-wrapper" aria-label={label}>
        {children}
      </button>
    );
  }
  return (
    <div className="preview-image-wrapper" role={label && 'img'} aria-label={label}>
      {children}
    </div>
  );
}

function crossOriginMode(useCredentials: boolean, anonymous: boolean) {
  if (useCredentials) return 'use-credentials';
  return anonymous ? 'anonymous' : undefined;
}
