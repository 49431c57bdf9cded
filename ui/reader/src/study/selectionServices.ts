import type { AnnotationInHand, AudioPosition } from '@velmora/annotations/study-options';
import type { PageItem } from '@velmora/pipeline/book-details';
import { observable, runInAction } from 'mobx';

/** What other parts of the reader can do with selected words. The menu offers what somebody answers. */
export interface SelectionServices {
  /** Whether the book's narration reads a page. */
  canStartAudio?: (item: PageItem) => boolean;
  /** Begins it there. */
  startAudio?: (position: AudioPosition) => void;
  askTutor?: (annotation: AnnotationInHand) => void;
  /** `selectedContentToTranslate` of the annotation holds the texts. */
  translate?: (annotation: AnnotationInHand) => void;
  lookUp?: (words: string) => void;
}

export const selectionServices = observable<SelectionServices>({}, {}, { deep: false });

/** Returns the operation that takes the services back. */
export function offerServices(services: SelectionServices): () => void {
  runInAction(() => Object.assign(selectionServices, services));
  return () =>
    runInAction(() => {
      for (const name of Object.keys(services) as (keyof SelectionServices)[]) {
        if (selectionServices[name] === services[name]) delete selectionServices[name];
      }
    });
}
