type StopCallback = () => void;

/** The page's one playing medium. */
export const WidgetRegistry = {
  activeWidget: {} as { cbk?: StopCallback },

  /** Stops the medium that plays and makes the caller the active one; without a callback none is active. */
  registerWidget(callback?: StopCallback): void {
    this.checkForActiveWidget();
    if (callback) this.activeWidget = { cbk: callback };
  },

  /** Forgets the active medium, whoever it is, without stopping it. */
  unRegisterWidget(): void {
    this.activeWidget = {};
  },

  checkForActiveWidget(): void {
    try {
      this.activeWidget.cbk?.();
    } catch (error) {
      // A player that fails to stop must not keep the others from starting.
      console.error('A medium did not stop:', error);
    }
    this.unRegisterWidget();
  },
};

export interface WidgetRegistration {
  /** Called when the widget starts to play: stops the one that played. */
  claim(): void;
  /** Called when the widget pauses, ends or unmounts: gives back its own registration, never another's. */
  release(): void;
}

/** A player's way to the registry, made once for each player. */
export function createWidgetRegistration(stop: StopCallback): WidgetRegistration {
  return {
    claim() {
      if (WidgetRegistry.activeWidget.cbk !== stop) WidgetRegistry.registerWidget(stop);
    },
    release() {
      if (WidgetRegistry.activeWidget.cbk === stop) WidgetRegistry.unRegisterWidget();
    },
  };
}
