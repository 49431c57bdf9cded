import { Dispatcher, XPath } from '@velmora/annotations/library';

import { AnnotationInitializer } from './annotationInitializer.ts';
import type { FrameApi } from './frameApi.ts';
import type { PageDispatcher } from './frameMessages.ts';
import { CrossRefHandler } from './handlers/crossRefHandler.ts';
import { FigureImageHandler } from './handlers/figureImageHandler.ts';
import { LmsLinkHandler } from './handlers/lmsLinkHandler.ts';
import { MessageRelay } from './handlers/messageRelay.ts';
import { PageRefHandler } from './handlers/pageRefHandler.ts';
import { PrintPageNumberHandler } from './handlers/printPageNumberHandler.ts';
import { ScrollReporter } from './handlers/scrollReporter.ts';
import { BiblioRefHandler } from './references/biblioRefHandler.ts';
import { ExternalLinkHandler } from './references/externalLinkHandler.ts';
import { FootnoteHandler } from './references/footnoteHandler.ts';
import { GlossaryHandler } from './references/glossaryHandler.ts';
import { Util } from './util.ts';

import styles from './frame.css?inline';

/** The first one that can answer a click does: an explanation comes before the way to it. */
const HANDLERS = [
  FigureImageHandler,
  FootnoteHandler,
  BiblioRefHandler,
  GlossaryHandler,
  PageRefHandler,
  CrossRefHandler,
  LmsLinkHandler,
  ExternalLinkHandler,
  ScrollReporter,
  PrintPageNumberHandler,
  MessageRelay,
];

/** In pixels below each section: room for the player of the book's narration when it is open. */
const MARGINS = { open: 140, closed: 70 };

/** Gives the page its way to the reader. Runs before any of the page is there. */
export function startFrame(): void {
  console.debug('Initializing...', location.href);
  const dispatcher: PageDispatcher = new Dispatcher();
  const api: FrameApi = {
    dispatcher,
    Util,
    context: {},
    getElementBasedOnXpath: (xpath) => XPath.toNode(xpath, document.body),
  };
  window.vazovidov = { ...window.vazovidov, Halvar: api };
  Object.assign(window, { getLearningContext: () => ({ contextId: api.context.contextId }) });
  const annotations = new AnnotationInitializer(dispatcher);

  document.addEventListener('DOMContentLoaded', () => {
    const sheet = new CSSStyleSheet();
    sheet.replaceSync(styles);
    document.adoptedStyleSheets.push(sheet);
    for (const Handler of HANDLERS) {
      try {
        new Handler(dispatcher).register();
      } catch (error) {
        console.error(`A part of the page's tools is missing (${Handler.name}):`, error);
      }
    }
    dispatcher.on('PLAYLIST-PLAYEROPEN', ({ data }) => {
      const margin = data?.open ? MARGINS.open : MARGINS.closed;
      for (const section of document.querySelectorAll<HTMLElement>('body > section')) {
        section.style.marginBottom = `${margin}px`;
      }
    });
    annotations.start().catch((error: unknown) => console.error('The page takes no notes:', error));
  });
  dispatcher.send('init', {});
  console.debug('Completed Initializing...');
}
