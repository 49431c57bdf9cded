import { isDialogOpen } from '../core/openDialog.ts';
import {
  createLayer,
  type FloatingLayer,
  narrow,
  placeIn,
  takeOut,
  uncover,
  type WindowBox,
} from './floatingLayer.ts';

/** Something that floats, as its owner sees it. */
export interface FloatingItem {
  holder: HTMLElement;
  /** Its place is at the lower end of a column. */
  isLow: boolean;
  /** What Escape does with it. It leaves alone what has no such thing. */
  findClose: () => ((event: KeyboardEvent) => void) | undefined;
  /** Where the words are now that it is about, if there are any. */
  findWords: () => WindowBox | undefined;
}

/** Gives everything that floats in the window its place, and knows which was used last. */
class FloatingPlaces {
  private layer = createLayer('fixed');
  /** The uppermost comes last. */
  private readonly items: FloatingItem[] = [];

  /** Has everything float over the element from now on, until the returned operation gives the window back. */
  openArea(element: HTMLElement): () => void {
    const layer = createLayer('absolute');
    element.append(layer.root);
    this.moveTo(layer);
    const observer = new ResizeObserver(() => this.settle(layer));
    observer.observe(layer.root);
    return () => {
      observer.disconnect();
      if (this.layer === layer) this.moveTo(createLayer('fixed'));
      layer.root.remove();
    };
  }

  /** Returns the operation that takes it away. */
  open(item: FloatingItem): () => void {
    if (!this.layer.root.isConnected) document.body.append(this.layer.root);
    // Once, however often it's said.
    window.addEventListener('keydown', this.closeByKey);
    placeIn(this.layer, item, item.findWords());
    this.items.push(item);
    this.stack();
    return () => {
      this.items.splice(this.items.indexOf(item), 1);
      takeOut(item.holder);
    };
  }

  /** It is being used. */
  raise(item: FloatingItem): void {
    const place = this.items.indexOf(item);
    if (place < 0) return;
    this.items.push(...this.items.splice(place, 1));
    this.stack();
  }

  /** Escape closes what was opened or used last, wherever the keys are. */
  closeByKey = (event: KeyboardEvent): void => {
    if (event.key !== 'Escape' || event.defaultPrevented || event.isComposing || isDialogOpen()) return;
    const close = this.items.findLast(({ findClose }) => findClose())?.findClose();
    if (!close) return;
    event.preventDefault();
    close(event);
  };

  /** Windows that can be moved may cover others. */
  private stack(): void {
    for (const [height, { holder }] of this.items.entries()) holder.style.zIndex = String(height);
  }

  /** A panel has been opened, or the window has another size: the words have moved as well. */
  private settle(layer: FloatingLayer): void {
    narrow(layer);
    for (const item of this.items) {
      const words = item.findWords();
      if (words) uncover(layer, item, words);
    }
  }

  private moveTo(layer: FloatingLayer): void {
    const former = this.layer.root;
    this.layer = layer;
    for (const item of this.items) placeIn(layer, item);
    former.remove();
  }
}

export const floatingPlaces = new FloatingPlaces();
