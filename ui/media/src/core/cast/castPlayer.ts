import type { CastDevice, RemotePlayer, RemotePlayerController } from './castSdk.ts';

/** Receivers round what they are told; players change by a hundredth at least. */
const LEAST_CHANGE = 0.005;

/** The player on a cast receiver, while a session lasts. */
export class CastPlayer {
  readonly player: RemotePlayer;
  readonly controller: RemotePlayerController;
  readonly device?: CastDevice;

  constructor(player: RemotePlayer, controller: RemotePlayerController, device?: CastDevice) {
    this.player = player;
    this.controller = controller;
    this.device = device;
  }

  disconnectionListener(onEnd: () => void): void {
    this.controller.addEventListener?.('isConnectedChanged', () => {
      if (!this.player.isConnected) onEnd();
    });
  }

  timeChangeListener(onChange: () => void): void {
    this.controller.addEventListener?.('currentTimeChanged', onChange);
  }

  playStateChangeListener(onChange: () => void): void {
    this.controller.addEventListener?.('isPausedChanged', onChange);
  }

  volumeStateChangeListener(onChange: () => void): void {
    this.controller.addEventListener?.('volumeLevelChanged', onChange);
    this.controller.addEventListener?.('isMutedChanged', onChange);
  }

  isPaused(): boolean {
    return Boolean(this.player.isPaused);
  }

  isMuted(): boolean {
    return Boolean(this.player.isMuted);
  }

  /** What is heard: silence also while it is muted. */
  getVolume(): number {
    return this.isMuted() ? 0 : (this.player.volumeLevel ?? 1);
  }

  setVolume(level: number): void {
    // The receiver reports this change, too, and the player would send it back.
    if (Math.abs(level - this.getVolume()) < LEAST_CHANGE) return;
    if (level > 0) this.unMute();
    this.player.volumeLevel = level;
    this.controller.setVolumeLevel?.();
  }

  playOrPause(): void {
    this.controller.playOrPause?.();
  }

  mute(): void {
    if (!this.isMuted()) this.muteOrUnmute();
  }

  unMute(): void {
    if (this.isMuted()) this.muteOrUnmute();
  }

  muteOrUnmute(): void {
    this.controller.muteOrUnmute?.();
  }

  seek(seconds: number): void {
    if (!Number.isFinite(seconds)) return;
    this.player.currentTime = seconds;
    this.controller.seek();
  }
}
