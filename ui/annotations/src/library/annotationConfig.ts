import { toTheme } from './annotationConstants.table.ts';
import { AnnotationUtil, type NoteType } from './annotationUtil.ts';
import { SideHandles } from './drawing/sideHandles.ts';
import { IdStore } from './idStore.ts';
import type { LibraryAnnotation } from './libraryAnnotation.ts';
import type { LibraryOptions } from './libraryOptions.ts';
import type { LibraryTopics } from './libraryTopics.ts';
import type { Point } from './page/positions.ts';
import { WITHIN_TEXT } from './page/resourceAnchors.ts';

/** What all parts of the library share in one page. */
export class AnnotationConfig {
  readonly element: HTMLElement;
  readonly page: Document;
  readonly supportedHighlights: readonly NoteType[];
  readonly disableImageAnnotation: boolean;
  /** Selector of the elements that are no anchor for a note. */
  readonly ignoredItems: string;
  readonly idStore = new IdStore();
  /** The page's annotations. */
  readonly localStore = new Map<number, LibraryAnnotation>();
  readonly handles: SideHandles;
  readonly theme: string;
  readonly mathSchema: string;
  isInstructor = false;
  /** Where the last selection or tap was. */
  interactionPoint?: Point;
  private readonly options: LibraryOptions;

  constructor(element: HTMLElement, options: LibraryOptions) {
    this.options = options;
    this.element = element;
    this.page = element.ownerDocument;
    const { colors = [...AnnotationUtil.getTypes(), AnnotationUtil.getFlashcardType()] } = options;
    this.supportedHighlights = colors;
    this.disableImageAnnotation = options.disableImageAnnotation ?? false;
    this.ignoredItems = [WITHIN_TEXT, ...(options.ignoredTags ?? [])].join(', ');
    this.theme = toTheme(options.theme);
    this.mathSchema = `http://${options.mathSchemaHost ?? 'localhost'}/tessik/schema/mathML/1.0`;
    this.handles = new SideHandles(element, this.localStore);
  }

  /** Whether this page lies in a frame of its own. */
  get isInFrame(): boolean {
    return this.options.dispatcher !== undefined;
  }

  /** Tells the host: from a frame by message, in the reader's own page on its bus. */
  announce<Topic extends keyof LibraryTopics>(topic: Topic, ...payload: BusTopics[Topic]): void {
    if (this.options.dispatcher) this.options.dispatcher.send(topic, payload[0]);
    else this.options.bus?.publish(topic, ...payload);
  }
}
