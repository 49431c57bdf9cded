import Box from '@mui/material/Box';
import Chip from '@mui/material/Chip';
import { eventBus } from '@velmora/framework/bus';
import { Floating } from '@velmora/framework/floating';
import { textFace } from '@velmora/framework/theme';
import { Utilities } from '@velmora/framework/utilities';
import { mediaComponents } from '@velmora/media/components';
import { AudioLines } from 'lucide-react';
import { lazy, Suspense, useEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { useIntl } from 'react-intl';

import { useBookSession } from '../book/bookSession.ts';
import { findShownPage } from '../page/focusPage.ts';
import { useText } from '../texts/index.ts';

export type Recording = BusTopics['PLAYLIST-PLAYPAUSE'][0];

const Player = lazy(async () => ({ default: await mediaComponents.PlaylistAudioPlayerComponent() }));
const Row = lazy(async () => ({ default: await mediaComponents.AudioButton() }));

/** The card that plays what rows in pages ask for. It plays on while pages turn, and when it is closed. */
export function RecordingsCard() {
  const { style } = useBookSession();
  const { locale } = useIntl();
  const [isShown, setShown] = useState(false);
  const [playing, setPlaying] = useState<Recording>();
  const [heard, setHeard] = useState<readonly Recording[]>([]);
  const enter = useRef<() => void>(undefined);
  const card = useRef<HTMLElement>(null);

  useEffect(() => {
    const ends = [
      eventBus.on('PLAYLIST-PLAYEROPEN', () => setShown(true)),
      eventBus.on('PLAYLIST-PLAYPAUSE-UPDATE', (item) => setPlaying(item.isPlaying ? item : undefined)),
      eventBus.on('PLAYLIST-PLAYPEND', () => setPlaying(undefined)),
      eventBus.on('PLAYLIST-PLAYPAUSE', (item) =>
        setHeard((items) => (items.some(({ id }) => id === item.id) ? items : [...items, item])),
      ),
    ];
    return () => ends.forEach((end) => end());
  }, []);

  const close = () => {
    // Nothing stays here that could have the keys. The page knows which of its rows they came from.
    if (!playing && card.current?.contains(document.activeElement)) {
      findShownPage()?.focus({ preventScroll: true });
    }
    setShown(false);
  };
  const comeBack = () => {
    flushSync(() => setShown(true));
    enter.current?.();
  };
  return (
    <Floating
      isOpen={isShown || playing !== undefined}
      onClose={isShown ? close : undefined}
      least={isShown ? PLAYER_HEIGHT : 0}
    >
      <Box ref={card} sx={CARD}>
        <Player
          showPlayer={isShown}
          theme={style.theme}
          locale={locale}
          playlistContent={
            <Suspense>
              {heard.map(({ id, src = '', title, duration }) => (
                <Row key={id} id={id!} src={src} title={title ?? ''} duration={duration ?? undefined} />
              ))}
            </Suspense>
          }
          onClose={close}
          handleFocus={(setFocus) => {
            enter.current = setFocus;
          }}
        />
        {!isShown && playing && (
          <WayToPlayer title={Utilities.stripHtml(playing.title)} onFollow={comeBack} />
        )}
      </Box>
    </Floating>
  );
}

/** In pixels, with its list closed. */
const PLAYER_HEIGHT = 190;

const CARD = {
  '--media-font': textFace,
  display: 'flex',
  flexDirection: 'column',
  minHeight: 0,
  // Elsewhere the card finds its own place.
  '& .navigation-audio-playlist-player': { position: 'static', width: '100%', overflowY: 'auto' },
} as const;

/** Stands where the card was closed, for what can be heard must be in reach. */
function WayToPlayer({ title, onFollow }: { title: string; onFollow: () => void }) {
  const say = useText();
  return (
    <Chip
      ref={takeLostKeys}
      icon={<AudioLines size="1rem" />}
      color="primary"
      label={title || say('showPlayer')}
      aria-label={`${say('showPlayer')}: ${title}`}
      onClick={onFollow}
      sx={{ alignSelf: 'flex-end', maxWidth: 280, boxShadow: 8 }}
    />
  );
}

/** The button that closed the card has gone with it. Whoever reads on meanwhile keeps the keys. */
function takeLostKeys(chip: HTMLElement | null): void {
  const { activeElement, body } = document;
  if (activeElement === body || chip?.parentElement?.contains(activeElement)) chip?.focus();
}
