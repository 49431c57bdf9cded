import { ImageOff } from 'lucide-react';
import { type ComponentProps, type SyntheticEvent, useState } from 'react';

import { useMediaText } from '../core/MediaTexts.tsx';

import css from './PictureFailure.module.css';

interface PictureFailureProps {
  /** What would be seen. */
  alt?: string;
  /** For those who asked for the picture alone. */
  isSpoken?: boolean;
}

/** Stands in the room of a picture that can't be loaded. */
export function PictureFailure({ alt, isSpoken }: PictureFailureProps) {
  const text = useMediaText();
  return (
    <span role={isSpoken ? 'alert' : undefined} className={css.failure}>
      <ImageOff aria-hidden size={32} />
      {text('ImageLoadError')}
      {alt && <small>{alt}</small>}
    </span>
  );
}

/** A picture in the text, or what says that it is missing. */
export function PagePicture({ onError, ...image }: ComponentProps<'img'>) {
  const [missing, setMissing] = useState<string>();
  if (missing && missing === image.src) return <PictureFailure alt={image.alt} />;
  const handleError = (event: SyntheticEvent<HTMLImageElement>) => {
    setMissing(image.src);
    onError?.(event);
  };
  // Its text is among the properties.
  // oxlint-disable-next-line jsx-a11y/alt-text
  return <img {...image} draggable={false} onError={handleError} />;
}
