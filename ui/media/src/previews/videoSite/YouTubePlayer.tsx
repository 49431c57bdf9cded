import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';
import { getLocalIsoTime } from '@velmora/framework/values';
import {
  type ReactNode,
  type Ref,
  type SyntheticEvent,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';

import { useMediaPlace } from '../../controls/place/mediaPlace.ts';
import { MEDIA_VERSION } from '../../core/build.ts';
import { withMediaTexts } from '../../core/MediaTexts.tsx';
import { plainText } from '../../core/plainText.ts';
import { useEventManager } from '../../core/useEventManager.ts';
import { FilmFailure } from '../../video/views/FilmFailure.tsx';
import { YouTubePlayerFrame } from '../../video/views/YouTubePlayerFrame.tsx';
import type { CardPlayback, FilmCardProps } from '../card/cardProps.ts';
import { createSitePlayback } from './createSitePlayback.ts';
import { SiteFilm, type SiteFilmOwner } from './siteFilm.ts';
import { SitePlayer, toPlayerPage } from './sitePlayer.ts';

export interface YouTubePlayerProps extends Pick<
  FilmCardProps,
  | 'playCbk'
  | 'handleTimeUpdate'
  | 'autoPlay'
  | 'currentTime'
  | 'fullScreenMode'
  | 'embeddedMode'
  | 'suppressRegistry'
  | 'forcePause'
  | 'slideshow'
  | 'contentURN'
  | 'analyticsEventData'
  | 'additionalGaData'
  | 'additionalGaDataFromData'
  | 'onAnalyticsDispatchCall'
  | 'isPlayed'
> {
  url: string;
  skin?: string;
  title?: Content;
  caption?: ReactNode;
  posterUrl?: string;
  posterTitle?: string;
  /** In milliseconds. */
  duration?: number;
  playbackRate?: number;
  onClose?: (event?: unknown) => void;
  getRef?: (playback?: CardPlayback) => void;
  showVideoContent?: boolean;
  /** The site's own. */
  showFullScreenControl?: boolean;
  /** Drawn in the header, such as the tabs of a gallery. */
  children?: ReactNode;
}

/** As long as a page that is there takes to answer, in milliseconds. */
const PATIENCE = 10_000;

/** Plays a film of the video site like one of ours. The site's player comes once the film is wanted. */
export const YouTubePlayer = withMediaTexts(function YouTubePlayer(props: YouTubePlayerProps) {
  const { url, fullScreenMode = true, embeddedMode = true, showVideoContent = true, autoPlay } = props;
  const { page, isShown } = useMediaPlace();
  const id = Utilities.youtubeUrl(url) || '';
  const title = plainText(props.title);
  const [frame, setFrame] = useState<HTMLIFrameElement | null>(null);
  /** Until then a frame may show the browser's own words on a site that is away. */
  const [answered, setAnswered] = useState<HTMLIFrameElement>();
  const button = useRef<HTMLDivElement>(null);
  /** Each try has a frame of its own, and so has each film. */
  const [tries, setTries] = useState(autoPlay ? 1 : 0);
  const [failed, setFailed] = useState<HTMLIFrameElement>();

  const report = useSiteReport(props);
  const owner = useRef<SiteFilmOwner>(undefined as never);
  const [film] = useState(() => new SiteFilm(owner));
  const { isPlaying, isCompleted, showProgress } = useSyncExternalStore(film.subscribe, film.getState);
  useLayoutEffect(() => {
    owner.current = {
      id,
      currentTime: props.currentTime,
      playbackRate: props.playbackRate,
      playsAlong: props.suppressRegistry,
      report: (action) => report(action, film.site?.facts.currentTime),
      tell(event) {
        const { currentTime, duration: totalTime } = film.site?.facts ?? {};
        try {
          props.playCbk?.(event, film.site, { currentTime, totalTime });
        } catch (error) {
          console.error('invokeEventCallback error', error);
        }
      },
      focusFrame: () => frame?.focus({ preventScroll: true }),
      focusButton: () => button.current?.querySelector('button')?.focus({ preventScroll: true }),
    };
  });

  const loadSite = () => setTries((count) => count || 1);
  const play = () => {
    loadSite();
    film.play();
  };
  const playNow = useEffectEvent(play);
  const tellTime = useEffectEvent(({ currentTime = 0, duration = 0 }: SitePlayer['facts']) =>
    props.handleTimeUpdate?.(currentTime, duration),
  );
  useEffect(() => {
    if (!frame) return undefined;
    const site = new SitePlayer(frame, {
      onReady() {
        clearTimeout(timer);
        setAnswered(frame);
        // It may answer after all.
        setFailed(undefined);
        film.begin(site);
      },
      onState: film.receive,
      onFacts: (facts) => tellTime(facts),
      onError: () => setFailed(frame),
    });
    const disconnect = site.connect();
    const timer = setTimeout(() => setFailed(frame), navigator.onLine ? PATIENCE : 0);
    return () => {
      clearTimeout(timer);
      disconnect();
      film.end();
    };
  }, [frame, film]);
  useEffect(() => {
    if (autoPlay) playNow();
  }, [autoPlay]);
  useEffect(() => {
    if (!isShown) film.leave();
  }, [film, isShown]);
  const { forcePause = false } = props;
  useEffect(() => {
    if (forcePause) film.force();
  }, [film, forcePause]);
  const shownId = useRef(id);
  useEffect(() => {
    if (shownId.current !== id) film.change();
    shownId.current = id;
  }, [film, id]);

  const handOver = useEffectEvent((playback?: CardPlayback) => props.getRef?.(playback));
  useEffect(() => {
    handOver(
      createSitePlayback(film, { play: () => playNow(), report: (action) => owner.current.report(action) }),
    );
    return () => handOver();
  }, [film]);

  const retry = () => {
    setTries((count) => count + 1);
    film.end();
    film.play();
  };
  const isAnswered = answered !== undefined && answered === frame;
  const hasFailed = failed !== undefined && failed === frame;
  return (
    <YouTubePlayerFrame
      {...props}
      {...{ fullScreenMode, embeddedMode, showVideoContent, isPlaying, isCompleted, showProgress }}
      isPlayedInProps={props.isPlayed && !isPlaying}
      getVideoContinerRef={markTiny}
      toggleOverlay={isPlaying ? 'hidden' : ''}
      togglePlayPause={isPlaying ? 'hidden' : ''}
      togglePanelsOverlay={isPlaying ? '' : 'hide-overlay'}
      posterOnLoadHandler={showPoster}
      hideCaption={!embeddedMode && !isPlaying}
      childrenElement={props.children}
      handleReplay={() => {
        loadSite();
        film.replay();
      }}
      handlePlayPause={() => {
        loadSite();
        film.toggle();
      }}
      getFocusOnButtonforToggleRef={button}
    >
      {tries > 0 && isShown && (
        <SiteFrame
          key={`${tries} ${id}`}
          getRef={setFrame}
          isSeen={isAnswered}
          title={title || 'Video'}
          address={toPlayerPage(id, page.URL, {
            // Once only: it waits when its page comes back.
            autoplay: autoPlay && !answered ? 1 : 0,
            fs: props.showFullScreenControl === false ? 0 : 1,
          })}
        />
      )}
      <FilmFailure isOnWeb={!isAnswered} hasFailed={hasFailed} retry={retry} />
    </YouTubePlayerFrame>
  );
});

interface SiteFrameProps {
  address: string;
  title: string;
  isSeen: boolean;
  getRef: Ref<HTMLIFrameElement>;
}

/** The site's player. It stays at its first address: any other would load the film anew while it plays. */
function SiteFrame({ address, title, isSeen, getRef }: SiteFrameProps) {
  const [src] = useState(address);
  return (
    <iframe
      ref={getRef}
      className="youtube-player"
      style={{ opacity: isSeen ? 1 : 0 }}
      title={title}
      src={src}
      // The page of others may do all but lead the reader's window elsewhere.
      sandbox="allow-scripts allow-same-origin allow-popups allow-presentation"
      allow="autoplay; fullscreen; encrypted-media"
    />
  );
}

function showPoster({ currentTarget }: SyntheticEvent<HTMLImageElement>): void {
  currentTarget.classList.remove('hidden');
}

/** Gives a very small player a class of its own; measured once. */
function markTiny(box: HTMLElement | null): void {
  box?.classList.toggle('youtube-player-wrapper--tiny', box.clientWidth < 150);
}

/** Reports what the classic player does, under the site's address. */
function useSiteReport(props: YouTubePlayerProps): (action: string, time?: number) => void {
  const eventManager = useEventManager();
  return (action, time = 0) => {
    const { url, onAnalyticsDispatchCall } = props;
    const title = plainText(props.title);
    const event = {
      event_action: action,
      event: 'videoplayerevent',
      event_category: 'Video Player',
      category: 'Video Player',
      eventType: 'video',
      content_id: props.contentURN || url,
      content_title: title,
      label: title,
      video_timestamp: time,
      transaction_local_dt: getLocalIsoTime(),
      data: { Title: title, ID: url },
      componentVersion: MEDIA_VERSION,
      ...props.additionalGaDataFromData,
      ...props.additionalGaData,
      ...props.analyticsEventData,
    };
    if (onAnalyticsDispatchCall) onAnalyticsDispatchCall(action, event);
    else eventManager?.dispatch?.(event);
  };
}
