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
      skin={props.skin}
      getRef={props.getRef}
      url={data.src}
      title={plainText(displayTitle) ? displayTitle : title}
      caption={caption && Utilities.textFromContent(caption)}
      duration={duration}
      autoPlay={props.autoPlay}
      onClose={props.onClose}
      posterUrl={thumbnail?.src ?? ''}
      posterTitle={alt}
      fullScreenMode={props.fullScreenMode}
      currentTime={currentTime || undefined}
      embeddedMode={props.embeddedMode}
      suppressRegistry={props.suppressRegistry}
      analyticsEventData={props.analyticsEventData}
      playCbk={props.playCbk}
      additionalGaData={props.additionalGaData}
      additionalGaDataFromData={additionalGaData ?? false}
    />
  );
}
