import { makeAutoObservable, observableRef, runInAction } from 'mobx';

import type { OpenBook } from '../book/openBook.ts';
import type { BookSounds } from './bookSounds.ts';

/** What the reader asks of the player while it is open. */
interface AudiobookPlayer {
  /** Makes an entry current and begins to play there. */
  playFrom: (place: AudioPlace) => void;
}

export interface AudioPlace {
  recording: string;
  /** In seconds. */
  offset: number;
}

/** What is heard of the open book. The header, the contents, the pages and the player share it. */
class Audiobook {
  /** Missing for a book that is only read. */
  sounds: BookSounds | undefined = undefined;
  isOpen = false;
  isPlaying = false;
  /** The entry that was played last. */
  entryId: string | undefined = undefined;
  audio: HTMLAudioElement | undefined = undefined;
  /** Where the player begins when it is opened for a place in the text. */
  start: AudioPlace | undefined = undefined;
  player: AudiobookPlayer | undefined = undefined;

  private book: OpenBook | undefined;

  constructor() {
    makeAutoObservable<Audiobook, 'book'>(this, {
      sounds: observableRef,
      audio: observableRef,
      start: observableRef,
      player: observableRef,
      book: false,
    });
  }

  async load(book: OpenBook): Promise<void> {
    this.book = book;
    const { readBookSounds } = await import('./bookSounds.ts');
    const sounds = await readBookSounds(book).catch((error: unknown) => {
      console.warn('What can be heard of the book is unknown:', error);
      return undefined;
    });
    runInAction(() => {
      if (this.book === book) this.sounds = sounds;
    });
  }

  unload(): void {
    this.book = undefined;
    this.sounds = undefined;
    this.close();
  }

  toggle(): void {
    if (this.isOpen) this.close();
    else this.isOpen = true;
  }

  close(): void {
    this.isOpen = false;
    this.isPlaying = false;
    this.entryId = undefined;
    this.audio = undefined;
    this.start = undefined;
    this.player = undefined;
  }

  playFrom(place: AudioPlace): void {
    if (this.player) this.player.playFrom(place);
    else this.start = place;
    this.isOpen = true;
  }

  followPlay(entryId: string, audio: HTMLAudioElement): void {
    this.entryId = entryId;
    this.audio = audio;
  }

  setPlaying(isPlaying: boolean): void {
    this.isPlaying = isPlaying;
  }

  setPlayer(player: AudiobookPlayer | undefined): void {
    this.player = player;
  }
}

export const audiobook = new Audiobook();
