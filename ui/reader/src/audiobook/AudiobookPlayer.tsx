import Alert from '@mui/material/Alert';
import Box from '@mui/material/Box';
import { eventBus } from '@velmora/framework/bus';
import { useOnline } from '@velmora/framework/page';
import { textFace } from '@velmora/framework/theme';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { useIntl } from 'react-intl';

import { reportAction } from '../analytics/reportAction.ts';
import { useBookSession } from '../book/bookSession.ts';
import { useKeysInside } from '../keys/useKeysInside.ts';
import { BottomNotice } from '../parts/BottomNotice.tsx';
import { usePanels } from '../parts/usePanels.ts';
import { audiobook } from './audiobook.ts';
import { AudiobookContainer, type AudioPlayback } from './AudiobookContainer.tsx';
import { createAudioContents, findRecording, listAudio, trimPlaylist } from './audioContents.ts';
import type { BookSounds } from './bookSounds.ts';
import { findSpokenPlace } from './findSpokenPlace.ts';
import { openLastLocations } from './listeningLocation.ts';
import { useText } from './texts/index.ts';

/** The open book's player, which plays on while pages are turned. */
function AudiobookPlayer({ sounds }: { sounds: BookSounds }) {
  const { book, contents, view, pages, style, goTo } = useBookSession();
  const { bookId, pagePlaylist } = book.details;
  const panels = usePanels();
  const { locale } = useIntl();
  // The player reads all of this once.
  const [{ isBeside, start, ...facts }] = useState(() => {
    const list = createAudioContents(contents, pagePlaylist, sounds);
    return {
      tocAndAudioContents: { tableOfContents: { list }, audioContents: listAudio(trimPlaylist(list)) },
      userLastLocations: openLastLocations(bookId),
      start: audiobook.start,
      here: pages[0] && findSpokenPlace(sounds, pages[0]),
      isBeside: panels.isDocked,
    };
  });

  useEffect(() => {
    reportAction('audioevent');
    return () => reportAction('audiobookClose');
  }, []);
  const share = useEffectEvent(panels.share);
  useEffect(() => (isBeside ? share() : undefined), [isBeside]);
  const shownId = pages[0]?.item.id;
  useEffect(() => {
    if (shownId) eventBus.publish('READER-PAGE-LOADED', shownId);
  }, [shownId]);

  /** Called while the player is made. */
  const takePlayer = (playback: AudioPlayback) =>
    queueMicrotask(() =>
      audiobook.setPlayer({
        playFrom: (place) => {
          playback.playlist.selectAudioByID(findRecording(facts.tocAndAudioContents.audioContents, place));
          playback.play();
        },
      }),
    );
  return (
    <AudiobookContainer
      {...facts}
      start={start}
      currentPageId={view.pages[0].id}
      onPageChange={({ id }) => goTo(id, { keepsKeys: true })}
      handleAudioPlay={({ id }, audio) => audiobook.followPlay(id ?? '', audio)}
      onPlayStatusEvent={(isPlaying) => audiobook.setPlaying(isPlaying)}
      onClickAway={() => audiobook.close()}
      isOnline
      showABAudio={isBeside}
      isVisible
      getRef={takePlayer}
      locale={locale}
      theme={style.theme}
    />
  );
}

/** The place that the player has in the reader. */
export const AudiobookPlace = observer(function AudiobookPlace() {
  const { sounds, isOpen } = audiobook;
  if (!sounds || !isOpen) return null;
  return (
    <WhereHeard sounds={sounds}>
      <OpenPlayer sounds={sounds} />
    </WhereHeard>
  );
});

/** What is heard once isn't taken away with the connection. */
function WhereHeard({ sounds, children }: { sounds: BookSounds; children: ReactNode }) {
  const say = useText();
  const isOnline = useOnline();
  const [isHeard, setHeard] = useState(() => isLocal(sounds));
  if (isOnline && !isHeard) setHeard(true);
  if (isHeard) return children;
  return (
    <BottomNotice open onClose={() => audiobook.close()}>
      <Alert severity="info">{say('offline')}</Alert>
    </BottomNotice>
  );
}

function OpenPlayer({ sounds }: { sounds: BookSounds }) {
  const { isDocked } = usePanels();
  // Whoever has it read from a place in the text stays there. A card over the text takes them itself.
  const [takesKeys] = useState(() => audiobook.start === undefined && isDocked);
  const place = useKeysInside(takesKeys);
  return (
    <Box
      ref={place}
      tabIndex={-1}
      onKeyDown={(event) => {
        if (event.key !== 'Escape' || event.defaultPrevented) return;
        event.preventDefault();
        audiobook.close();
      }}
      sx={{ '--media-font': textFace, display: 'flex', flex: 'none', outline: 'none' }}
    >
      <AudiobookPlayer sounds={sounds} />
    </Box>
  );
}

/** Whether all recordings came with the book. */
function isLocal({ recordingsOf }: BookSounds): boolean {
  return [...recordingsOf.values()].flat().every((address) => address.startsWith(location.origin));
}
