import type { Plugin } from '../kit/plugins.ts';
import { AnnotHandleManager } from './AnnotHandleManager.ts';
import type { ReaderApp } from './ReaderApp.ts';

export const ANNOT_PLUGIN = 'Base Annot Plugin';

/** Shows the links of a page and the marks that the host has stored for it. */
export class BaseAnnotPlugin implements Plugin {
  private readonly app: ReaderApp;
  private readonly manager: AnnotHandleManager;

  constructor(app: ReaderApp) {
    this.app = app;
    this.manager = new AnnotHandleManager(app);
  }

  getName = () => ANNOT_PLUGIN;
  getAnnotHandlerMgr = () => this.manager;

  init(): void {
    this.app.on('PAGE_SHOW_COMPLETE', ({ pageView }) => {
      pageView.setAnnotLoad(true);
      this.manager.onPageShowComplete(pageView);
    });
  }
}
