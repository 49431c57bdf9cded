import { Utilities } from '@velmora/framework/utilities';
import { useMemo } from 'react';

import { VideoPlayer } from '../../classic-video/VideoPlayer.tsx';
import type { AudioDescription } from '../../controls/settings/filmVersions.ts';
import { readList } from '../../core/links/mediaItem.ts';
import { InteractiveMarkupParser } from '../../core/markup/interactiveMarkupParser.ts';
import type { CardPlayerProps } from '../card/cardPlayer.ts';
import { SiteFilmOfRecord } from '../videoSite/SiteFilmOfRecord.tsx';
import { selectClip } from './selectClip.ts';

/** Plays a film's record in the classic player. Its length is in milliseconds. */
export function VideoPlayerDataAdapter({ data, clipID, ...props }: CardPlayerProps) {
  const { caption, chapteringMarkup: markup } = data;
  const closedCaptions = readList(data.closedCaptions);
  // Hosts may make their record anew; the film would begin to ask its questions again.
  const chapteringMarkup = useMemo(() => InteractiveMarkupParser.parse(markup), [markup]);
  return (
    <div className="qor-video-modal" style={FILLING}>
      <div className="modal-content-area" style={FILLING}>
        {Utilities.youtubeUrl(data.src) === false ? (
          <VideoPlayer
            {...props}
            {...selectClip(data, chapteringMarkup, clipID)}
            url={data.src}
            title={data.title}
            displayTitle={data.displayTitle}
            subTitle={data.displayTitle}
            containerTitle={data.containerTitle}
            titleOverlay={data.titleOverlay}
            caption={caption && Utilities.textFromContent(caption)}
            transcript={closedCaptions.length > 0 ? closedCaptions : readList(data.transcript)}
            closedCaptions={[]}
            posterUrl={data.thumbnail?.src}
            posterTitle={data.alt}
            chapteringMarkup={chapteringMarkup}
            audioDescriptions={readList(data.audioDescriptions as AudioDescription[])}
            resolutions={readList(data.resolutions)}
            preferredResolution={data.resolution}
            progressInterval={data.progressInterval}
            anonymous={data.anonymous}
            contentURN={data.contentURN}
            currentTime={data.currentTime || undefined}
            additionalGaDataFromData={data.additionalGaData ?? false}
          />
        ) : (
          <SiteFilmOfRecord {...props} data={data} duration={selectClip(data).duration} />
        )}
      </div>
    </div>
  );
}

const FILLING = { height: '100%' } as const;
