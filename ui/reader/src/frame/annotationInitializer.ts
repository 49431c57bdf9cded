import { AnnotationHandler, AnnotationUtil } from '@velmora/annotations/library';

import type { PageDispatcher, PageOrders } from './frameMessages.ts';
import type { LearningContext } from './learningContext.ts';

/** In milliseconds: what a page loads from the web may never come. */
const PATIENCE = 1500;

/** Starts the annotation library in the page. */
export class AnnotationInitializer {
  private readonly dispatcher: PageDispatcher;
  private readonly context: Promise<LearningContext>;

  constructor(dispatcher: PageDispatcher) {
    this.dispatcher = dispatcher;
    this.context = new Promise((resolve) => dispatcher.on('context', ({ data = {} }) => resolve(data)));
  }

  /** The page is complete, and the reader has sent its context, which may come before or after. */
  async start(): Promise<void> {
    await whenComplete();
    if (!document.body?.firstElementChild) return;
    this.dispatcher.send('frameLoaded', []);
    const { features, mathSchemaHost } = await this.context;
    this.dispatcher.receive({ type: 'frameLoaded', data: [] });
    if (!features?.enableAnnotationWidget) return;
    AnnotationHandler.register({
      element: document.body,
      dispatcher: this.dispatcher,
      // All else the library tells by the dispatcher.
      bus: {
        publish: (type, ...[data]) =>
          this.dispatcher.receive({
            type: type as 'annotation-mount',
            data: data as PageOrders['annotation-mount'],
          }),
      },
      colors: [...AnnotationUtil.getTypes(), AnnotationUtil.getFlashcardType()],
      theme: features.theme ?? 'default',
      mathSchemaHost,
    });
  }
}

function whenComplete(): Promise<void> {
  return new Promise((resolve) => {
    const check = () => {
      if (document.readyState === 'complete') resolve();
    };
    document.addEventListener('readystatechange', check);
    setTimeout(resolve, PATIENCE);
    check();
  });
}
