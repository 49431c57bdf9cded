import Box from '@mui/material/Box';
import { eventBus } from '@velmora/framework/bus';
import { mediaComponents } from '@velmora/media/components';
import { type ComponentProps, lazy, Suspense, useEffect, useEffectEvent, useState } from 'react';

import { BAR_HEIGHT } from '../page/pageStyle.ts';
import type { AudioPlace } from './audiobook.ts';
import { type AudioEntry, findRecording, flattenAudio, toPlaylist, trimPlaylist } from './audioContents.ts';
import { Listening } from './Listening.ts';
import type { LastLocations, ListeningLocation } from './listeningLocation.ts';
import { PlaylistCard } from './PlaylistCard.tsx';

declare global {
  interface BusTopics {
    /** A page has come to the screen. */
    'READER-PAGE-LOADED': [pageId?: string];
    /** What plays is no longer the book's. */
    'AUDIOBOOK-RESET': [];
    /** The page is there that the audiobook is at. */
    'AUDIOBOOK-PAGE-LOADED': [state: { pageLoaded: boolean }];
  }
}

const AudioPlaylistDrawer = lazy(async () => ({ default: await mediaComponents.AudioPlaylistDrawer() }));

type PlaylistProps = ComponentProps<typeof AudioPlaylistDrawer>;
type PlayedItem = Parameters<NonNullable<PlaylistProps['onAudioPlay']>>[0];
export type AudioPlayback = Parameters<NonNullable<PlaylistProps['getRef']>>[0];

interface AudioPage {
  id: string;
  title: string;
}

export interface AudiobookContainerProps extends Pick<PlaylistProps, 'locale' | 'theme' | 'getRef'> {
  tocAndAudioContents: {
    tableOfContents: { list: readonly AudioEntry[] };
    /** The entries that can be heard. */
    audioContents: readonly AudioEntry[];
  };
  userLastLocations: LastLocations;
  currentPageId: string;
  onPageChange: (page: AudioPage) => void;
  handleAudioPlay: (entry: PlayedItem, audio: HTMLAudioElement, isChange: boolean) => void;
  onPlayStatusEvent: (isPlaying: boolean) => void;
  onAudioPause?: (isPaused: boolean) => void;
  onClickAway: () => void;
  /**
   * The sound belongs to a bar below the shown page: it begins there, and its place is kept only while the bar is
   * shown or plays.
   */
  enableFooterAudio?: boolean;
  showAudioComponents?: boolean;
  isAudioPlaying?: boolean;
  /** A place that the listener has chosen in the text; the sound begins there by itself. */
  start?: AudioPlace | undefined;
  /** Where the shown page is read. */
  here?: AudioPlace | undefined;
  /** The sound can be played: it lies on this machine, or there is a network. */
  isOnline: boolean;
  /** The player is a drawer beside the text, else a card over it. */
  showABAudio: boolean;
  isVisible: boolean;
  /** Set where the sound can be heard translated. */
  audioBookData?: { enableRTAudioTranslate?: boolean; audioBookLocale?: string; defaultLocale?: string };
}

/** The player of a book's chapters: turns its pages as they are heard, and keeps the listener's place. */
export function AudiobookContainer(props: AudiobookContainerProps) {
  const { tocAndAudioContents, userLastLocations, currentPageId, isOnline, showABAudio, isVisible } = props;
  const { enableRTAudioTranslate = false, audioBookLocale, defaultLocale } = props.audioBookData ?? {};
  const { tableOfContents, audioContents } = tocAndAudioContents;
  const isForeign = enableRTAudioTranslate && audioBookLocale !== defaultLocale;
  const [playlistContent] = useState(() => ({ list: toPlaylist(trimPlaylist(tableOfContents.list)) }));
  const [listening] = useState(() => new Listening(userLastLocations));
  const [playAudio] = useState(() => findStart(props));
  const [pageLoaded, setPageLoaded] = useState(false);
  const [played, setPlayed] = useState<string>();

  const announcePage = () => eventBus.publish('AUDIOBOOK-PAGE-LOADED', { pageLoaded: true });
  const handleAudioChange = (entry: PlayedItem, audio: HTMLAudioElement) => {
    const { id, title, pages } = audioContents.find((one) => one.id === entry.id) ?? {};
    props.handleAudioPlay(entry, audio, true);
    if (!id || !title) return;
    const isThere = pages?.includes(currentPageId) ?? false;
    setPageLoaded(isThere);
    if (isThere) announcePage();
    else props.onPageChange({ id, title });
  };
  const handlePlay = (entry: PlayedItem, audio: HTMLAudioElement) => {
    props.onPlayStatusEvent(true);
    if (!isForeign) listening.restart();
    if (entry.id !== played) handleAudioChange(entry, audio);
    else props.handleAudioPlay(entry, audio, false);
    setPlayed(entry.id ?? undefined);
    const { id, title, audioIndex } = entry;
    listening.follow({ id: id ?? '', title: title ?? '', audioIndex }, audio, {
      onPause: () => {
        props.onPlayStatusEvent(false);
        props.onAudioPause?.(true);
        if (!isForeign) listening.save();
      },
      onEnd: () => props.onPlayStatusEvent(false),
    });
  };

  const isKept = Boolean(!props.enableFooterAudio || props.showAudioComponents || props.isAudioPlaying);
  useEffect(() => listening.keepPlaces(isKept), [listening, isKept]);
  const followPage = useEffectEvent((pageId?: string) => {
    setPageLoaded(true);
    if (!pageId) announcePage();
  });
  useEffect(() => {
    const end = () => listening.end();
    const subscriptions = [
      eventBus.on('READER-PAGE-LOADED', (pageId) => followPage(pageId)),
      eventBus.on('AUDIOBOOK-RESET', () => listening.forget()),
    ];
    // The window is closed while the book is open.
    window.addEventListener('pagehide', end);
    return () => {
      end();
      window.removeEventListener('pagehide', end);
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, [listening]);

  const canPlay = (userLastLocations.isFetched && isOnline) || enableRTAudioTranslate;
  if (audioContents.length === 0 || !canPlay) return null;
  const player = {
    data: playlistContent,
    playAudio,
    autoPlay: playAudio.startAudio,
    scrollToAudio: { audioId: played ?? playAudio.id, updateScroll: isVisible, pageLoaded },
    onAudioPlay: handlePlay,
    getRef: props.getRef,
    locale: props.locale,
    theme: props.theme,
    masterTheme: 'plus',
  };
  return (
    <Suspense>
      {showABAudio ? (
        // The lower bar lies over the end of the drawer.
        <Box sx={{ flex: 'none', height: '100%', boxSizing: 'border-box', pb: `${BAR_HEIGHT}px` }}>
          <AudioPlaylistDrawer {...player} onClose={props.onClickAway} />
        </Box>
      ) : (
        <PlaylistCard {...player} onClose={props.onClickAway} takesKeys={!props.start} />
      )}
    </Suspense>
  );
}

/** Where the listener stopped, else the entry that is being read, or the last one before it that can be heard. */
function findStart(props: AudiobookContainerProps) {
  const { userLastLocations, tocAndAudioContents, currentPageId, start } = props;
  const { audioContents } = tocAndAudioContents;
  if (start) return { ...findRecording(audioContents, start), type: 'audioUrn', startAudio: true };
  const location = userLastLocations.getLocationByActivity('audio');
  if (location && !isHeardOut(location) && audioContents.some(({ id }) => id === location.id)) {
    const { audioIndex, displayTitle } = location;
    const id = props.enableFooterAudio ? currentPageId : location.id;
    const offset = Number(location.offset) || 0;
    return { id, audioIndex, displayTitle, offset, type: 'audioUrn', startAudio: false };
  }
  const spoken = props.here && findRecording(audioContents, props.here);
  if (spoken?.id) return { ...spoken, type: 'audioUrn', startAudio: false };
  const entries = flattenAudio(tocAndAudioContents.tableOfContents.list);
  const place = entries.findIndex(({ pages }) => pages.includes(currentPageId));
  const audible = new Set(audioContents.map(({ id }) => id));
  const here = entries.slice(0, place + 1).findLast(({ id }) => audible.has(id)) ?? audioContents[0];
  return { id: here?.id, type: 'audioUrn', startAudio: false };
}

/** What was heard to its end is no place to go on from. Sounds may end a moment before their length. */
function isHeardOut({ offset, duration }: ListeningLocation): boolean {
  return duration > 0 && Number(offset) >= duration - 1;
}
