import type { ComponentStates } from '@velmora/framework/components';
import { type CSSProperties, type ReactNode, useState } from 'react';
import { useIntl } from 'react-intl';

import { FullView } from '../controls/fullView/FullView.tsx';
import type { MediaItem } from '../core/links/mediaItem.ts';
import { InteractiveMarkupParser } from '../core/markup/interactiveMarkupParser.ts';
import { MediaTexts } from '../core/MediaTexts.tsx';
import { sampleFilms } from '../samples/films.ts';
import { VideoJsPlayerSkins } from '../video/VideoJsPlayerSkins.tsx';
import type { ClassicPlayback } from './classicPlayback.ts';
import type { ClassicPlayerProps } from './classicPlayerProps.ts';
import { VideoPlayer } from './VideoPlayer.tsx';

const readFilm = (film: MediaItem) => ({
  url: film.src,
  title: film.title,
  posterUrl: film.thumbnail?.src,
  transcript: [...(film.transcript ?? [])],
  resolutions: [...(film.resolutions ?? [])],
  audioDescriptions: [...(film.audioDescriptions ?? [])],
  chapteringMarkup: InteractiveMarkupParser.parse(film.chapteringMarkup),
});

const BOX: CSSProperties = { width: '100%', maxWidth: 720, aspectRatio: '16 / 9' };

type Host = Pick<
  ClassicPlayerProps,
  'embeddedMode' | 'fullScreenMode' | 'onFullScreen' | 'enableTranscripts'
>;

/** A film in a page, with its full view. */
function Place({ children }: { children: (host: Host) => ReactNode }) {
  const [isFull, setIsFull] = useState(false);
  return (
    <FullView isOpen={isFull} onLeave={() => setIsFull(false)} style={BOX}>
      {children({
        embeddedMode: true,
        fullScreenMode: isFull,
        onFullScreen: () => setIsFull(!isFull),
        enableTranscripts: true,
      })}
    </FullView>
  );
}

/** Shows films as a gallery does: one at a time, with a button of its own, and each as it was left. */
function Gallery() {
  const { chapteringMarkup: _, ...lesson } = readFilm(sampleFilms.lesson);
  const films = [lesson, readFilm(sampleFilms.standingWave)];
  const [index, setIndex] = useState(0);
  const [isPlaying, setIsPlaying] = useState(false);
  const [player, setPlayer] = useState<ClassicPlayback>();
  const [left, setLeft] = useState<Record<number, Partial<ClassicPlayerProps>>>({});

  const show = (next: number) => {
    if (player) {
      const state = {
        currentTime: player.getCurrentTime(),
        playbackRate: player.getPlayBackRate(),
        closedCaption: player.getClosedCaption(),
      };
      setLeft({ ...left, [index]: state });
    }
    setIsPlaying(false);
    setIndex(next);
  };
  const tabs = (
    <div className="video-gallery" style={{ display: 'flex', gap: 8, padding: 8 }}>
      {films.map(({ title }, position) => (
        <button key={title} type="button" disabled={position === index} onClick={() => show(position)}>
          {title}
        </button>
      ))}
    </div>
  );
  return (
    <>
      <div style={{ ...BOX, position: 'relative' }}>
        <VideoPlayer
          key={index}
          {...films[index]!}
          {...left[index]}
          slideshow
          suppressRegistry
          showVideoContent={false}
          enableTranscripts
          getRef={setPlayer}
          playCbk={(event) => {
            if (event === 'play') setIsPlaying(true);
            if (event === 'pause' || event === 'ended') setIsPlaying(false);
          }}
        >
          {isPlaying && tabs}
        </VideoPlayer>
        {!isPlaying && (
          <button
            type="button"
            onClick={() => player?.play()}
            style={{ position: 'absolute', inset: '40% 40%', zIndex: 5 }}
          >
            Play
          </button>
        )}
      </div>
      {!isPlaying && tabs}
    </>
  );
}

/** Hosts say in which language their players speak. */
function Host({ children }: { children: ReactNode }) {
  return <MediaTexts locale={useIntl().locale}>{children}</MediaTexts>;
}

const hosted = (content: ReactNode) => () => <Host>{content}</Host>;

export const componentStates: ComponentStates = {
  component: 'ClassicPlayer',
  states: {
    'in a gallery': hosted(<Gallery />),
    'in a card, with questions': hosted(
      <Place>
        {(host) => <VideoPlayer {...readFilm(sampleFilms.lessonWithQuestions)} {...host} showPlaybackSpeed />}
      </Place>,
    ),
    'beside a streaming player': hosted(
      <>
        <Place>{(host) => <VideoPlayer {...readFilm(sampleFilms.lesson)} {...host} />}</Place>
        <Place>{(host) => <VideoJsPlayerSkins {...readFilm(sampleFilms.standingWave)} {...host} />}</Place>
      </>,
    ),
    'a long film with pictures': hosted(
      <Place>
        {(host) => (
          <VideoPlayer
            {...readFilm(sampleFilms.long)}
            {...host}
            enableThumbnailInProgressBar
            showVideoTitle
          />
        )}
      </Place>,
    ),
    'small, over the page': hosted(
      <div style={{ width: 320, height: 224 }}>
        <VideoPlayer
          {...readFilm(sampleFilms.lesson)}
          miniPlayer
          isMiniPlayerOpen
          showOnlyEssential
          fullScreenMode={false}
          embeddedMode
        />
      </div>,
    ),
  },
};
