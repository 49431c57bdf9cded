import { useMediaPlace } from '../controls/place/mediaPlace.ts';
import type { ImageSequenceData } from './sequenceData.ts';

/** Fetches all slides at once, so that no fade shows one that is still loading. Pages that wait fetch none. */
export function UCAImageLoader({ data }: { data: ImageSequenceData }) {
  const { isShown } = useMediaPlace();
  if (!isShown) return null;
  return (
    <div
      aria-hidden
      style={{ visibility: 'hidden', position: 'absolute', width: 0, height: 0, overflow: 'hidden' }}
    >
      {data.gallery.map(({ src }, index) => (
        // Slides never change places.
        <img key={index} src={src} alt="" />
      ))}
    </div>
  );
}
