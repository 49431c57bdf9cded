import { getObjectInStorage, keepObject } from '@velmora/framework/storage';
import { makeAutoObservable } from 'mobx';

const NAME = 'resourcesAsList';

/** Whether resources are shown as cards or in a list, in every book. */
class ResourceView {
  isCardView = getObjectInStorage(NAME) !== true;

  constructor() {
    makeAutoObservable(this);
  }

  toggle(): void {
    this.isCardView = !this.isCardView;
    keepObject(NAME, !this.isCardView);
  }
}

export const resourceView = new ResourceView();
