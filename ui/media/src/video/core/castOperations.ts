import { holdInClip } from '../../controls/timeline/clip.ts';
import { CastPlayer } from '../../core/cast/castPlayer.ts';
import type { CastDevice, RemotePlayer, RemotePlayerController } from '../../core/cast/castSdk.ts';
import { ChromeCastHandler } from '../../core/cast/chromeCastHandler.ts';
import { AirPlayHandler } from '../helpers/airPlayHandler.ts';
import type { Film } from './film.ts';
import type { FilmCaptions } from './filmCaptions.ts';
import { isStream } from './filmSource.ts';
import type { CastOperations } from './videoOperations.ts';

const STARTED = 'SESSION_STARTED';
const NO_CAST = { castInProgress: false, castConnected: false, castPlayStatus: false, castStatus: '' };

/** Lets a receiver play in place of the film. Its buttons show once there is one. */
export function createCastOperations(film: Film, captions: FilmCaptions): CastOperations & CastLife {
  let receiver: CastPlayer | null = null;
  let airPlay: AirPlayHandler | null = null;
  let stopListening: (() => void) | undefined;
  let wasPlaying = false;
  /** Where the receiver is, in seconds. At the end of a session it tells 0. */
  let time = 0;

  /** A receiver knows a stream's own subtitles by their names, and nothing of those that a host has added. */
  const findOnReceiver = (key: string) => {
    const hasOwn = isStream(film.source) && !film.state.closedCaptionAndTranscriptFromDataForHLS;
    return (hasOwn && captions.listCaptions().find(({ idkey }) => idkey === key)?.label) || key;
  };

  const end = () => {
    if (!receiver) return;
    receiver = null;
    film.readElsewhere = null;
    stopListening?.();
    film.setState(NO_CAST);
    if (time > 0) film.seek(time, true);
    if (wasPlaying) film.play();
  };
  const take = (player: RemotePlayer, controller: RemotePlayerController, device?: CastDevice) => {
    receiver = new CastPlayer(player, controller, device);
    time = player.currentTime;
    film.readElsewhere = () => time;
    receiver.disconnectionListener(end);
    receiver.playStateChangeListener(() => film.setState({ castPlayStatus: !receiver?.isPaused() }));
    receiver.timeChangeListener(() => {
      time = (receiver && player.currentTime) || time;
      film.setState({ currentTimeForControlBar: Math.floor(film.getCurrentTime()) });
    });
    receiver.volumeStateChangeListener(() => {
      if (receiver) film.elements.volumeControl?.setVolume(receiver.getVolume());
    });
    film.setState({
      castInProgress: true,
      castConnected: true,
      castPlayStatus: !receiver.isPaused(),
      castStatus: STARTED,
      castDeviceLabel: device?.friendlyName ?? '',
    });
  };

  return {
    connectCast() {
      const { enableChromeCast, enableAirPlay, miniPlayer } = film.props;
      const { video } = film.element ?? {};
      if (miniPlayer || !video) return;
      if (enableChromeCast) {
        ChromeCastHandler.setup((chromecastAvailable) => film.setState({ chromecastAvailable }));
      }
      if (!enableAirPlay || airPlay?.player === video) return;
      airPlay = new AirPlayHandler(video);
      airPlay.setupAirplay((airPlayAvailable) => film.setState({ airPlayAvailable }));
    },
    endCast() {
      // Another player's session goes on.
      if (receiver) ChromeCastHandler.stopCasting(receiver.controller);
      receiver = null;
      film.readElsewhere = null;
      stopListening?.();
      airPlay?.stopAirPlay();
      if (film.state.castInProgress) film.setState(NO_CAST);
    },
    getReceiver: () => receiver,
    onChromeCast() {
      if (receiver) {
        ChromeCastHandler.stopCasting(receiver.controller);
        end();
        return;
      }
      wasPlaying = film.state.isPlaying;
      film.pause();
      film.setState({ castInProgress: true, castPlayStatus: true });
      stopListening = ChromeCastHandler.addCastSessionStatusListener((castStatus) => {
        film.setState({ castStatus });
        if (castStatus === 'SESSION_ENDED') end();
      });
      const { source, props, state } = film;
      const key = film.operations.isAudioDescSelected() ? state.showCaptionForAD : state.showCaption;
      ChromeCastHandler.connect(
        source.src,
        props.sourceType ?? source.type,
        isStream(source),
        film.getCurrentTime(),
        captions.listCaptions(),
        findOnReceiver(key),
        (isFailure, player, controller, device) => {
          if (isFailure || !controller) {
            stopListening?.();
            film.setState(NO_CAST);
          } else take(player as RemotePlayer, controller, device);
        },
      );
    },
    onAirPlayStart: () => airPlay?.startAirPlay(),
    playOrPauseCastListener: () => receiver?.playOrPause(),
    seekReceiver(seconds) {
      if (!receiver || !Number.isFinite(seconds)) return;
      time = holdInClip(seconds, Infinity, film.state);
      receiver.seek(time);
    },
    setReceiverVolume: (level) => receiver?.setVolume(level),
    updateReceiverCaptions(key) {
      if (!receiver) return;
      const chosen = findOnReceiver(key);
      ChromeCastHandler.updateClosedCaption(isStream(film.source), captions.listCaptions(), chosen);
    },
  };
}

interface CastLife {
  /** Looks for receivers; again when the host allows another kind. */
  connectCast: () => void;
  endCast: () => void;
  getReceiver: () => CastPlayer | null;
}
