import {
  AnnotationHandler,
  AnnotationUtil,
  type Dispatcher,
  type HostMessage,
} from '@velmora/annotations/library';

import type { LearningContext } from './learningContext.ts';

/** In milliseconds: what a page loads from the web may never come. */
const PATIENCE = 1500;

/** Starts the annotation library in the page. */
export class AnnotationInitializer {
  private readonly dispatcher: Dispatcher;
  private readonly context: Promise<LearningContext>;

  constructor(dispatcher: Dispatcher) {
    this.dispatcher = dispatcher;
    this.context = new Promise((resolve) =>
      dispatcher.on<LearningContext>('context', ({ data = {} }) => resolve(data)),
    );
  }

  /** The page is complete, and the reader has sent its context, which may come before or after. */
  async start(): Promise<void> {
    await whenComplete();
    if (!document.body?.firstElementChild) return;
    this.dispatcher.send('frameLoaded', []);
    const { features } = await this.context;
    this.tellPage({ type: 'frameLoaded', data: [] });
    if (!features?.enableAnnotationWidget) return;
    AnnotationHandler.register({
      element: document.body,
      dispatcher: this.dispatcher,
      bus: { publish: (type, ...[data]) => this.tellPage({ type, data }) },
      colors: [...AnnotationUtil.getTypes(), AnnotationUtil.getFlashcardType()],
      theme: features.theme ?? 'default',
    });
  }

  private tellPage(message: HostMessage): void {
    this.dispatcher.receive(message);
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
