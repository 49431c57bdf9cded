import { AnnotationConstants, type ContentEntry, type SimpleEntry } from '../../library/index.ts';
import type { AnnotationInHand } from '../menu/annotationInHand.ts';

const LIMIT = AnnotationConstants.translationLimit;

/** The texts of a passage that are sent for translation: formulas go along whole, or not at all. */
export function readTranslation({ highlight, selectedText = '' }: AnnotationInHand, limit?: number) {
  let selectedContentToTranslate = '';
  let count = 0;
  for (const { type, text = '' } of (highlight?.content ?? []).flatMap(listTexts)) {
    if (count >= LIMIT) break;
    const length = type === 'mathml' ? getMathTextCount(text) : text.length;
    selectedContentToTranslate += type === 'mathml' ? text : text.slice(0, LIMIT - count);
    count += length;
  }
  return {
    selectedContentToTranslate,
    textCharacterCount: Math.min(count, LIMIT),
    characterCount: Math.min(selectedText.length, limit || LIMIT),
  };
}

function listTexts(entry: ContentEntry): Pick<SimpleEntry, 'type' | 'text'>[] {
  if (entry.type === 'paragraph') return entry.content.contentList;
  if (entry.type === 'media') {
    const { displayTitle } = entry.content;
    return typeof displayTitle === 'string' ? [{ type: 'text', text: displayTitle }] : (displayTitle ?? []);
  }
  return [{ type: entry.type, text: entry.content.text }];
}

/** The letters that are seen of a formula, not those of its markup. */
function getMathTextCount(markup: string): number {
  return markup.replaceAll(/<[^>]*>|\s/g, '').length;
}
