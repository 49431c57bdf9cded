import { getObjectInStorage, keepObject } from '@velmora/framework/storage';
import { getStore } from '@velmora/framework/stores';
import { makeAutoObservable, observableRef } from 'mobx';

import type { ReadingPlace } from './readingPlace.ts';

interface RecentPlace {
  pageId: string;
  place?: ReadingPlace;
  /** What the place is called. */
  title: string;
  /** When the user left it, in milliseconds since 1970. */
  time: number;
}

const MOST = 30;

/** Where the user was in a book before going elsewhere in it, the last place first. */
class RecentPlaces {
  places: readonly RecentPlace[] = [];
  private key = '';

  constructor() {
    makeAutoObservable<RecentPlaces, 'key'>(this, { places: observableRef, key: false });
  }

  /** Several users of one machine each have places of their own. */
  open(bookId: string): void {
    this.key = `recentPlaces_${bookId}_${getStore('user')?.id ?? ''}`;
    this.places = getObjectInStorage<RecentPlace[]>(this.key) ?? [];
  }

  add(left: Omit<RecentPlace, 'time'>): void {
    const others = this.places.filter(({ pageId }) => pageId !== left.pageId);
    this.store([{ ...left, time: Date.now() }, ...others].slice(0, MOST));
  }

  clear(): void {
    this.store([]);
  }

  private store(places: RecentPlace[]): void {
    this.places = places;
    keepObject(this.key, places);
  }
}

export const recentPlaces = new RecentPlaces();
