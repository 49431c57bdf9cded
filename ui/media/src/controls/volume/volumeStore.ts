/** Keeps the volume that a listener chose; players of one scope share it, whatever they play. */
export const VolumeStore = {
  VOLUME_KEY: 'FerrowVolumeControl.volume',

  /** Only the first colon gives way: stored keys are written so. */
  processVolumeScopeForKey: (scope: string): string => `ferrow.custom.${scope.replace(':', '-')}.volume`,

  getLocalStorageKey(scope?: string): string {
    return scope ? this.processVolumeScopeForKey(scope) : this.VOLUME_KEY;
  },

  /** The number that a value begins with, or false; 0 is a number. */
  parseValue(value: unknown): number | false {
    const number = Number.parseFloat(String(value));
    return Number.isNaN(number) ? false : number;
  },

  getVolume(scope?: string): number | false {
    try {
      return this.parseValue(localStorage.getItem(this.getLocalStorageKey(scope)));
    } catch (error) {
      // The volume in force needs no storage.
      console.warn('The volume can’t be read:', error);
      return false;
    }
  },

  setVolume(value: unknown, scope?: string): void {
    const volume = this.parseValue(value);
    if (volume === false) return;
    try {
      localStorage.setItem(this.getLocalStorageKey(scope), String(volume));
    } catch (error) {
      console.warn('The volume can’t be kept:', error);
    }
  },
};
