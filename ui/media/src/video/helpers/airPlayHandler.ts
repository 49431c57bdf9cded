import { MediaTraceLogger } from '../../core/mediaTraceLogger.ts';

const AVAILABILITY = 'webkitplaybacktargetavailabilitychanged';
const TARGET = 'webkitcurrentplaybacktargetiswirelesschanged';

/** A video element of the only engine that knows such receivers. */
interface AirPlayVideo extends HTMLVideoElement {
  webkitShowPlaybackTargetPicker?: () => void;
}

const trace = (operation: string, ...text: unknown[]) =>
  MediaTraceLogger.log('AirPlayHandler', operation, ...text);

/** Sends a film to a receiver that the system offers. */
export class AirPlayHandler {
  readonly player: AirPlayVideo;
  #isAvailable = false;

  constructor(player: HTMLVideoElement) {
    trace('constructor', 'Initializing AirPlayHandler');
    this.player = player;
    this.setupAirplay();
  }

  setupAirplay(onAvailability?: (isAvailable: boolean) => void): void {
    trace('setupAirplay', 'Setting up Airplay');
    if (!('WebKitPlaybackTargetAvailabilityEvent' in window)) return;
    this.player.addEventListener(AVAILABILITY, (event) => {
      const { availability } = event as Event & { availability?: string };
      trace('setupAirplay', 'event.availability', availability);
      this.#isAvailable = availability === 'available';
      onAvailability?.(this.#isAvailable);
    });
  }

  isAirPlayAvailable(): boolean {
    trace('isAirPlayAvailable', 'Checking Airplay availability');
    return this.#isAvailable;
  }

  startAirPlay(): void {
    trace('startAirPlay', 'Starting');
    if (!this.#isAvailable) return;
    this.player.addEventListener(TARGET, this.handleAirPlayStyleChanged);
    this.player.webkitShowPlaybackTargetPicker?.();
  }

  stopAirPlay(): void {
    trace('stopAirPlay', 'Stopping');
    this.player.removeEventListener(TARGET, this.handleAirPlayStyleChanged);
  }

  handleAirPlayStyleChanged = (event: Event): void => {
    trace('handleAirPlayStyleChanged', 'Handling Airplay style changed');
    console.log('Airplay style changed', event);
  };
}
