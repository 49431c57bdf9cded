import { vi } from 'vitest';

import type { CastSdkWindow } from './castSdk.ts';

/** Plays the SDK and a receiver: `loaded` is what was sent there, `activeTracks` the captions it shows. */
export function installCastStandIn(options: { refusesSession?: boolean; loadError?: string } = {}) {
  const listeners = new Set<(event: { sessionState: string }) => void>();
  const receiver = {
    state: 'NO_SESSION',
    loaded: [] as Record<string, unknown>[],
    activeTracks: undefined as number[] | undefined,
    soughtTo: [] as number[],
    sessions: 0,
    setOptions: vi.fn(),
    /** As its own remote control would. */
    change: (_event: string, _values: object): void => undefined,
    changeState(state: string) {
      receiver.state = state;
      for (const listener of listeners) listener({ sessionState: state });
    },
  };

  const session = {
    getCastDevice: () => ({ friendlyName: 'Lecture hall' }),
    loadMedia: async ({ media }: { media: Record<string, unknown> }) => {
      if (options.loadError) throw options.loadError;
      receiver.loaded.push(media);
    },
    getMediaSession: () => ({
      editTracksInfo({ ids }: { ids: number[] }, onSuccess: () => void) {
        receiver.activeTracks = ids;
        onSuccess();
      },
    }),
    endSession: () => receiver.changeState('SESSION_ENDED'),
  };

  const context = {
    setOptions: receiver.setOptions,
    getSessionState: () => receiver.state,
    getCurrentSession: () => (receiver.state === 'SESSION_STARTED' ? session : null),
    requestSession: async () => {
      if (options.refusesSession) throw new Error('cancel');
      receiver.sessions += 1;
      receiver.changeState('SESSION_STARTED');
    },
    addEventListener: (_type: string, listener: () => void) => void listeners.add(listener),
    removeEventListener: (_type: string, listener: () => void) => void listeners.delete(listener),
  };

  class RemotePlayer {
    currentTime = 0;
  }

  const states = ['SESSION_STARTED', 'SESSION_STARTING', 'SESSION_ENDING'] as const;
  const sdk: CastSdkWindow = {
    cast: {
      framework: {
        CastContext: { getInstance: () => context as never },
        CastContextEventType: { SESSION_STATE_CHANGED: 'sessionstatechanged' },
        SessionState: Object.fromEntries(states.map((state) => [state, state])) as never,
        RemotePlayer,
        RemotePlayerController: class extends EventTarget {
          private readonly player: RemotePlayer;
          constructor(player: RemotePlayer) {
            super();
            this.player = player;
            receiver.change = (event, values) => {
              Object.assign(player, values);
              this.dispatchEvent(new Event(event));
            };
          }
          setVolumeLevel() {}
          seek() {
            receiver.soughtTo.push(this.player.currentTime);
          }
        } as never,
      },
    },
    chrome: {
      cast: {
        media: {
          DEFAULT_MEDIA_RECEIVER_APP_ID: 'RECEIVER',
          StreamType: { BUFFERED: 'BUFFERED' },
          TrackType: { TEXT: 'TEXT' },
          TextTrackType: { SUBTITLES: 'SUBTITLES' },
          MediaInfo: record('contentId', 'contentType'),
          GenericMediaMetadata: record(),
          TextTrackStyle: record(),
          Track: record('trackId', 'type'),
          LoadRequest: record('media'),
          EditTracksInfoRequest: record('ids'),
        } as never,
      },
    },
  };
  Object.assign(globalThis, sdk);
  return receiver;
}

/** A class that keeps what it is made of under these names. */
function record(...names: string[]) {
  return class {
    constructor(...values: unknown[]) {
      Object.assign(this, Object.fromEntries(names.map((name, index) => [name, values[index]])));
    }
  };
}
