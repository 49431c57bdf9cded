import { observable, runInAction } from 'mobx';

/** Whether a change could not be stored and the user has not been told yet. */
export const storeFailure = observable({ isNew: false });

export function reportStoreFailure(error: unknown): void {
  console.error('A note was not stored:', error);
  setNew(true);
}

export function dismissStoreFailure(): void {
  setNew(false);
}

function setNew(isNew: boolean): void {
  runInAction(() => {
    storeFailure.isNew = isNew;
  });
}
