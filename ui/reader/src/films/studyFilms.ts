import { makeAutoObservable } from 'mobx';

/** The films and questions that go with the open book. Its header, the panel and the films themselves share it. */
class StudyFilms {
  /** By which the study-video service knows the book; missing where it has none for this user. */
  productId: string | undefined = undefined;
  channelId = '';
  /** The panel has been open: films that play in windows go on while it is closed. */
  isInUse = false;
  /** Where they live. The open panel takes it in. */
  readonly place = document.createElement('div');

  constructor() {
    makeAutoObservable(this, { place: false });
  }

  offer(productId: string | undefined, channelId = ''): void {
    this.productId = productId;
    this.channelId = channelId;
  }

  use(): void {
    this.isInUse = true;
  }

  leave(): void {
    this.offer(undefined);
    this.isInUse = false;
  }
}

export const studyFilms = new StudyFilms();
