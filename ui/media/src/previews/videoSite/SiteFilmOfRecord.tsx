import { Utilities } from '@velmora/framework/utilities';

import { plainText } from '../../core/plainText.ts';
import type { CardPlayerProps } from '../card/cardPlayer.ts';
import { YouTubePlayer } from './YouTubePlayer.tsx';

interface SiteFilmOfRecordProps extends CardPlayerProps {
  skin?: string;
  /** In milliseconds. */
  duration?: number;
}

/** Plays a record whose film is on the video site. */
export function SiteFilmOfRecord({ data, duration, ...props }: SiteFilmOfRecordProps) {
  const { title, displayTitle, caption, thumbnail, alt, currentTime, additionalGaData } = data;
  return (
    <YouTubePlayer
      {...props}
      url={data.src}
      title={plainText(displayTitle) ? displayTitle : title}
      caption={caption && Utilities.textFromContent(caption)}
      duration={duration}
      posterUrl={thumbnail?.src ?? ''}
      posterTitle={alt}
      currentTime={currentTime || undefined}
      additionalGaDataFromData={additionalGaData ?? false}
    />
  );
}
