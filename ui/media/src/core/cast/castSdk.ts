/** The parts of the cast SDK that players use. Its script defines them on the page's global object. */
export interface CastSdkWindow {
  cast?: { framework?: CastFramework };
  chrome?: { cast?: { media?: CastMedia } };
  /** Called by the SDK's script once it has loaded. */
  __onGCastApiAvailable?: (isAvailable: boolean) => void;
  MEDIA_CAST_SCRIPT_ADDED?: boolean;
  MEDIA_CAST_AVAILABLE?: boolean;
}

interface CastFramework {
  CastContext?: { getInstance(): CastContext };
  CastContextEventType: { SESSION_STATE_CHANGED: string };
  SessionState: Record<'SESSION_STARTED' | 'SESSION_STARTING' | 'SESSION_ENDING', string>;
  RemotePlayer: new () => RemotePlayer;
  RemotePlayerController: new (player: RemotePlayer) => RemotePlayerController;
}

interface SessionStateEvent {
  sessionState: string;
}

export interface CastContext {
  setOptions(options: { receiverApplicationId: string }): void;
  getSessionState(): string;
  requestSession(): Promise<unknown>;
  getCurrentSession(): CastSession | null;
  addEventListener(type: string, listener: (event: SessionStateEvent) => void): void;
  removeEventListener(type: string, listener: (event: SessionStateEvent) => void): void;
}

export interface CastSession {
  getCastDevice(): CastDevice;
  loadMedia(request: object): Promise<unknown>;
  getMediaSession(): MediaSession | null;
  endSession?(stopsReceiver: boolean): void;
}

export interface CastDevice {
  label?: string;
  friendlyName?: string;
}

interface MediaSession {
  editTracksInfo(request: object, onSuccess: () => void, onError: () => void): void;
}

export interface RemotePlayer {
  currentTime: number;
  isConnected?: boolean;
  isPaused?: boolean;
  isMuted?: boolean;
  /** From 0 to 1. */
  volumeLevel?: number;
}

export interface RemotePlayerController {
  seek(): void;
  playOrPause?(): void;
  muteOrUnmute?(): void;
  setVolumeLevel?(): void;
  addEventListener?(type: string, listener: () => void): void;
}

export interface SdkTrack {
  trackContentId?: string;
  trackContentType?: string;
  subtype?: string;
  name?: string;
  language?: string;
  customData?: null;
}

interface MediaInfo {
  metadata?: object;
  customData?: null;
  streamType?: string;
  textTrackStyle?: object;
  duration?: null;
  tracks?: SdkTrack[];
}

interface CastMedia {
  DEFAULT_MEDIA_RECEIVER_APP_ID: string;
  StreamType: { BUFFERED: string };
  TrackType: { TEXT: string };
  TextTrackType: { SUBTITLES: string };
  MediaInfo: new (address: string, contentType: string) => MediaInfo;
  GenericMediaMetadata: new () => object;
  TextTrackStyle: new () => object;
  Track: new (id: number, type: string) => SdkTrack;
  LoadRequest: new (media: MediaInfo) => object;
  EditTracksInfoRequest: new (activeTrackIds: number[]) => object;
}
