import { Utilities } from '@velmora/framework/utilities';
import { useMemo } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import { InteractiveMarkupParser } from '../../core/markup/interactiveMarkupParser.ts';
import { VideoJsPlayerSkins } from '../../video/VideoJsPlayerSkins.tsx';
import type { CardPlayerProps } from '../card/cardPlayer.ts';
import { SiteFilmOfRecord } from '../videoSite/SiteFilmOfRecord.tsx';
import { readMediaItem } from './playerProps.ts';

/** Plays a film's record in the streaming player. */
export function VideoJsPlayerDataAdapter({
  data,
  skin = 'skin0',
  ...props
}: CardPlayerProps & { skin?: 'skin0' | 'skin1' }) {
  const { enable360VideoSupport, fullScreenMode } = props;
  const film = useMemo(() => readMediaItem(data, enable360VideoSupport), [data, enable360VideoSupport]);
  // Hosts may make their record anew; the film would begin to ask its questions again.
  const { chapteringMarkup: text } = data;
  const chapteringMarkup = useMemo(() => InteractiveMarkupParser.parse(text), [text]);
  return (
    <div
      className={joinClasses(
        'qor-video-modal',
        skin === 'skin1' && 'skin1',
        skin === 'skin1' && fullScreenMode && 'video-full-view-skin1',
      )}
      style={FILLING}
    >
      <div className="modal-content-area" style={FILLING}>
        {Utilities.youtubeUrl(data.src) === false ? (
          <VideoJsPlayerSkins {...props} {...film} chapteringMarkup={chapteringMarkup} skin={skin} />
        ) : (
          <SiteFilmOfRecord {...props} data={data} duration={milliseconds(data.duration)} skin={skin} />
        )}
      </div>
    </div>
  );
}

const FILLING = { height: '100%' } as const;

function milliseconds(seconds: number | undefined): number | undefined {
  return seconds && Utilities.formatSecondsToMilliSeconds(seconds);
}
