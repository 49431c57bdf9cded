import { AnnotationHandler } from './annotationHandler.ts';
import type { AnnotationInterface } from './annotationInterface.ts';
import { Dispatcher, type HostMessage } from './dispatcher.ts';
import type { LibraryOptions } from './libraryOptions.ts';

export interface TestFrame {
  frame: HTMLIFrameElement;
  page: Document;
  view: Window;
  annotations: AnnotationInterface;
  /** What the page has sent. */
  messages: HostMessage<Record<string, unknown>>[];
}

/** Opens a small page of a book in a frame and starts the library there. */
export async function openFrame(
  body: string,
  { type = 'application/xhtml+xml', ...options }: LibraryOptions & { type?: DOMParserSupportedType } = {},
): Promise<TestFrame> {
  const markup = `<html xmlns="http://www.w3.org/1999/xhtml"><head><title>Page</title></head><body>${body}</body></html>`;
  const doctype = type === 'text/html' ? '<!doctype html>' : '';
  const frame = document.createElement('iframe');
  frame.style.cssText = 'width: 700px; height: 500px; border: 0';
  frame.src = URL.createObjectURL(new Blob([doctype + markup], { type }));
  const loaded = new Promise((resolve) => frame.addEventListener('load', resolve));
  document.body.append(frame);
  await loaded;

  const view = frame.contentWindow!;
  const page = view.document;
  const messages: TestFrame['messages'] = [];
  const dispatcher = new Dispatcher(view);
  dispatcher.send = (...[name, data]) => {
    messages.push(JSON.parse(JSON.stringify({ type: name, data })) as (typeof messages)[number]);
  };
  const annotations = AnnotationHandler.register({ element: page.body, dispatcher, ...options });
  return { frame, page, view, annotations, messages };
}

/** The words under the highlights of an annotation; formulas and pictures as "<math>" and "<img>". */
export function readHighlights(page: Document, id?: number): string {
  const selector = id === undefined ? '.annotator-hl' : `[data-annotation-id="${id}"].annotator-hl`;
  return [...page.querySelectorAll(selector)]
    .map((mark) =>
      mark.matches('.annotation-text')
        ? mark.textContent
        : `<${mark.querySelector('img, video, math, mjx-container')?.localName}>`,
    )
    .join('');
}

/** Selects from the first letter of one text to behind the last letter of another, as a finished selection. */
export function select({ page, view }: TestFrame, from: string, to = from): Range {
  const range = page.createRange();
  const texts: Text[] = [];
  const walker = page.createTreeWalker(page.body, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  const [first, last] = [from, to].map((words) => texts.find(({ data }) => data.includes(words))!);
  range.setStart(first!, first!.data.indexOf(from));
  range.setEnd(last!, last!.data.indexOf(to) + to.length);
  view.selectionRange = range;
  return range;
}
