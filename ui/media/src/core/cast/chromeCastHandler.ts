import { env } from '@velmora/framework/environment';

import { MediaTraceLogger } from '../mediaTraceLogger.ts';
import type { CaptionTrack } from '../subtitles/captionTrack.ts';
import type {
  CastContext,
  CastDevice,
  CastSdkWindow,
  CastSession,
  RemotePlayer,
  RemotePlayerController,
  SdkTrack,
} from './castSdk.ts';

type OnAvailability = (isAvailable: boolean, isAlreadyLoaded?: boolean) => void;

/** The caption tracks of the player, or the text tracks of the video element that plays an HLS stream. */
type Tracks = readonly CaptionTrack[] | ArrayLike<{ label: string }>;

/** `(false, player, controller, device)`, or `(true)` with the error that the receiver answered. */
type OnLoaded = (
  error: boolean,
  result?: unknown,
  controller?: RemotePlayerController,
  device?: CastDevice,
) => void;

type LoadArguments = [
  url: string,
  contentType: string,
  isHLS: boolean,
  /** In seconds; a number or its text. */
  position: unknown,
  tracks: Tracks | undefined,
  /** `idkey` of the chosen captions, for HLS their label. */
  selected: string,
  onLoaded?: OnLoaded,
];

/** Shared by all players of the page, and by all builds of the library in it. */
const page = globalThis as CastSdkWindow;

/** The last load that succeeded; a player may end the cast only while it is its own. */
let currentController: RemotePlayerController | undefined;

/** Sends a video to a cast receiver. Without the SDK's framework every operation does nothing. */
export const ChromeCastHandler = {
  isCastAvailable,
  getCastContextInstance: () => getContext() ?? false,
  setup,
  onGCastApiAvailableHandler,
  initializeCastApi,
  isSupported: () => page.MEDIA_CAST_SCRIPT_ADDED,
  getPlayer,
  getPlayerController,
  prepareTextTrack,
  prepareTextTrackList: (tracks: readonly CaptionTrack[]) =>
    tracks.map((track, index) => prepareTextTrack(index, track)),
  updateClosedCaption,
  loadMedia,
  onConnectSuccess,
  connect,
  stopCasting,
  addCastSessionStatusListener,
};

function isCastAvailable(): boolean {
  return Boolean(page.cast?.framework?.CastContext);
}

function getContext(): CastContext | undefined {
  return page.cast?.framework?.CastContext?.getInstance();
}

/** Adds the SDK to the page when it is first asked for. Whoever asks while it loads gets no answer. */
function setup(onAvailability: OnAvailability): void {
  const { log } = MediaTraceLogger;
  log('1 ChromeCastHandler setup ChromeCastHandler.isCastAvailable()', isCastAvailable());
  if (isCastAvailable()) {
    log('2.1.1 ChromeCastHandler setup window.MEDIA_CAST_AVAILABLE', page.MEDIA_CAST_AVAILABLE);
    if (page.MEDIA_CAST_AVAILABLE) initializeCastApi(onAvailability, true);
    return;
  }
  // Components stand in pages without settings, too.
  const address = (env as Partial<typeof env>).MEDIA?.CAST_SENDER_SCRIPT_URL;
  if (!address) {
    onAvailability(false);
    return;
  }
  if (!document.body || page.MEDIA_CAST_SCRIPT_ADDED) return;
  log('2.2.1 ChromeCastHandler adding event __onGCastApiAvailable');
  page.__onGCastApiAvailable = (isAvailable) => onGCastApiAvailableHandler(onAvailability, isAvailable);
  log('2.2.1 ChromeCastHandler adding script');
  const script = document.createElement('script');
  script.src = address;
  script.async = true;
  page.MEDIA_CAST_SCRIPT_ADDED = true;
  document.body.append(script);
}

function onGCastApiAvailableHandler(onAvailability: OnAvailability, isAvailable: boolean): void {
  MediaTraceLogger.log('1 onGCastApiAvailableHandler callback, isAvailable', onAvailability, isAvailable);
  page.MEDIA_CAST_AVAILABLE = isAvailable;
  if (isAvailable) initializeCastApi(onAvailability);
  else onAvailability(false);
}

function initializeCastApi(onAvailability: OnAvailability, isAlreadyLoaded?: boolean): void {
  MediaTraceLogger.log('2 initializeCastApi');
  const receiverApplicationId = page.chrome?.cast?.media?.DEFAULT_MEDIA_RECEIVER_APP_ID;
  if (receiverApplicationId) getContext()?.setOptions({ receiverApplicationId });
  onAvailability(isCastAvailable(), isAlreadyLoaded);
}

function getPlayer(): RemotePlayer | false {
  const { framework } = page.cast ?? {};
  return framework ? new framework.RemotePlayer() : false;
}

function getPlayerController(player = getPlayer()): RemotePlayerController | false {
  const { framework } = page.cast ?? {};
  return framework && player ? new framework.RemotePlayerController(player) : false;
}

/** Starts a cast session, or joins the one that there is, and plays the video in it. */
function connect(...load: LoadArguments): void {
  const context = getContext();
  if (!context) return;
  const { SESSION_STARTED, SESSION_STARTING, SESSION_ENDING } = page.cast!.framework!.SessionState;
  if ([SESSION_STARTED, SESSION_STARTING, SESSION_ENDING].includes(context.getSessionState())) {
    onConnectSuccess(...load);
    return;
  }
  void context.requestSession().then(
    () => onConnectSuccess(...load),
    () => {
      load[6]?.(true);
      console.log('DisConnected');
    },
  );
}

function onConnectSuccess(...load: LoadArguments): void {
  console.log('Connected closedCaptions', load[4]);
  const session = getContext()?.getCurrentSession();
  if (!session) {
    load[6]?.(true);
    return;
  }
  const device = session.getCastDevice();
  console.log('Connected to castDevice.label', device.label, 'castDevice.friendlyName', device.friendlyName);
  loadMedia(session, ...load);
}

/** Answers whether the receiver was asked. */
function loadMedia(session: CastSession | null | undefined, ...load: LoadArguments): boolean {
  const [url, contentType, isHLS, position, tracks, selected, onLoaded] = load;
  const media = page.chrome?.cast?.media;
  if (!isCastAvailable() || !session || !media) return false;

  const info = new media.MediaInfo(url, contentType);
  if (!isHLS && Array.isArray(tracks) && tracks.length > 0) {
    Object.assign(info, {
      metadata: new media.GenericMediaMetadata(),
      customData: null,
      streamType: media.StreamType.BUFFERED,
      textTrackStyle: new media.TextTrackStyle(),
      duration: null,
      tracks: ChromeCastHandler.prepareTextTrackList(tracks),
    });
  }
  void session.loadMedia(new media.LoadRequest(info)).then(
    () => {
      updateClosedCaption(isHLS, tracks, selected);
      const player = getPlayer();
      const controller = getPlayerController(player);
      if (!player || !controller) return;
      seekTo(position, player, controller);
      currentController = controller;
      onLoaded?.(false, player, controller, session.getCastDevice());
    },
    (code: unknown) => {
      console.log(`Error code: ${String(code)}`);
      onLoaded?.(true, code);
    },
  );
  return true;
}

function seekTo(position: unknown, player: RemotePlayer, controller: RemotePlayerController): void {
  const seconds = Number.parseFloat(String(position));
  if (Number.isNaN(seconds)) return;
  player.currentTime = seconds;
  controller.seek();
}

/** The track's id on the receiver is its place in the player's list. */
function prepareTextTrack(index: number, track: CaptionTrack): SdkTrack {
  const { Track, TrackType, TextTrackType } = page.chrome!.cast!.media!;
  return Object.assign(new Track(index, TrackType.TEXT), {
    trackContentId: track.src,
    trackContentType: 'text/vtt',
    subtype: TextTrackType.SUBTITLES,
    name: track.label,
    language: track.lang,
    customData: null,
  });
}

/** Shows the chosen captions on the receiver; a key of no track switches them off. */
function updateClosedCaption(isHLS: boolean, tracks: Tracks | undefined, selected: string): void {
  const context = getContext();
  const media = page.chrome?.cast?.media;
  if (!context || !media) return;

  const isPlayersList = !isHLS && Array.isArray(tracks);
  const index = Array.from<{ label?: string; idkey?: string }>(tracks ?? []).findLastIndex(
    (track) => (isPlayersList ? track.idkey : track.label) === selected,
  );
  console.log('editTracksInfo selectedTrackIndex', index < 0 ? false : index);
  const mediaSession = context.getCurrentSession()?.getMediaSession();
  if (!mediaSession) return;
  const activeTrackIds = index < 0 ? [] : [index];
  console.log('activeTrackIds', activeTrackIds);
  mediaSession.editTracksInfo(
    new media.EditTracksInfoRequest(activeTrackIds),
    () => console.log('editTracksInfo success'),
    () => console.log('editTracksInfo erroe callback'),
  );
}

/** Ends the cast. A player that gives the controller of its own load ends no other player's. */
function stopCasting(own?: RemotePlayerController): void {
  if (own && own !== currentController) return;
  getContext()?.getCurrentSession()?.endSession?.(true);
}

/** Returns the operation that ends the listening. */
function addCastSessionStatusListener(listener: (state: string) => void): () => void {
  const context = getContext();
  if (!context) return () => {};
  const type = page.cast!.framework!.CastContextEventType.SESSION_STATE_CHANGED;
  const onChange = ({ sessionState }: { sessionState: string }) => listener(sessionState);
  context.addEventListener(type, onChange);
  return () => context.removeEventListener(type, onChange);
}
