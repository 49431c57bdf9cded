import type { AnnotationConfig } from '../annotationConfig.ts';
import type { HighlightDescriptor, StoredRange } from '../libraryAnnotation.ts';
import { getAudioSelectorPathAndOffset } from '../page/narrationStart.ts';
import { formatXpath, getSelectedResourceIds } from '../page/resourceAnchors.ts';
import { serializeNodes } from '../page/storedRange.ts';
import { XPath } from '../page/xPath.ts';
import { readContent } from './contentEntries.ts';
import { shapeContent } from './entryShapes.ts';
import { trimBlanks } from './selectionRules.ts';

export interface SerializerOptions {
  /** The narration is to start at the selection. */
  tappedStartAudio?: boolean;
}

/** Describes what is selected so that it can be stored, sent, found again and shown without its page. */
export class RangeFactory {
  private readonly config: AnnotationConfig;

  constructor(config: AnnotationConfig) {
    this.config = config;
  }

  makeAnnotation(range: Range, { tappedStartAudio }: SerializerOptions = {}): HighlightDescriptor {
    const { element: root, ignoredItems, disableImageAnnotation } = this.config;
    // Paragraphs of pages in frames have names of another kind.
    const hasUrns = !this.config.isInFrame;
    const stored = serializeNodes(trimBlanks(range), root, ignoredItems);
    if (!stored) throw new Error('The selection holds nothing that could be highlighted.');

    const entries = readContent(range, {
      root,
      ignoredItems,
      hasImages: !disableImageAnnotation,
      hasUrns,
      mathSchema: this.config.mathSchema,
    });
    // Pages in frames name their elements in one way or the other.
    const named = hasUrns ? stored : formatXpath(stored, root, 'resource');
    const place: StoredRange = {
      ...(named === stored ? formatXpath(stored, root, 'data-contenturn') : named),
      ...(hasUrns && { selectedResourceIds: getSelectedResourceIds(range, ignoredItems, root) }),
      ...(tappedStartAudio && this.findNarrationStart(range)),
    };
    return {
      hasMathml: entries.some(({ type }) => type === 'mathml'),
      content: shapeContent(entries),
      ranges: [place],
    };
  }

  /** Where the narration of a range starts. */
  findNarrationStart(range: Range): Partial<StoredRange> {
    const { element: root, ignoredItems } = this.config;
    const { start, startOffset } = serializeNodes(trimBlanks(range), root, ignoredItems) ?? {};
    const element = start === undefined ? null : (XPath.toNode(start, root) as Element);
    return element ? getAudioSelectorPathAndOffset(element, startOffset!) : {};
  }
}
