import { type Instance, types } from 'mobx-state-tree';

declare global {
  interface PageStores {
    appState: AppStateStore;
  }
}

/** Whether the application has finished its start. */
export const AppState = types.model('AppState', { isInitialized: types.boolean }).actions((self) => ({
  setInitialized(): void {
    self.isInitialized = true;
  },
}));

type AppStateStore = Instance<typeof AppState>;
