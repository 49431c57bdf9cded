import type { AnnotationInterface } from './annotationInterface.ts';
import { Annotator } from './annotator.ts';
import { AnnotatorApp } from './core/annotatorApp.ts';
import { follow } from './core/follow.ts';
import type { LibraryOptions } from './libraryOptions.ts';
import { markFrameContent } from './page/contentElements.ts';

const running = new WeakMap<Document, AnnotatorApp>();

/** The library's entry. */
export const AnnotationHandler = {
  /** Starts the library in a page, in place of one that was started there before. */
  register(options: LibraryOptions): AnnotationInterface {
    const { element = document.body } = options;
    const page = element.ownerDocument;
    if (options.dispatcher) markFrameContent(element);
    const annotator = new Annotator(element, options);
    const app = new AnnotatorApp().include(() => annotator);
    follow(running.get(page)?.destroy());
    running.set(page, app);
    follow(app.start());
    return annotator.interface!;
  },
};
