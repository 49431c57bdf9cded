import type { StoredRange } from '../libraryAnnotation.ts';
import { isText } from './contentElements.ts';

/** Parts of typeset formulas that are there for screen readers and scripts only. */
const HIDDEN = '.MJX_Assistive_MathML, mjx-assistive-mml, annotation, annotation-xml, script';
const NAMES = ['id', 'resource', 'data-contenturn'];

/** Where a narration finds the start of a range: its element, and how many seen letters lie before it. */
export function getAudioSelectorPathAndOffset(
  element: Element,
  startOffset: number,
): Pick<StoredRange, 'elementId' | 'displayTextOffset'> {
  const name = NAMES.find((attribute) => element.getAttribute(attribute));
  return {
    elementId: name ? selectByAttribute(element, name) : getCSSSelectorPath(element),
    displayTextOffset: getDisplayTextStartOffset(element, startOffset),
  };
}

/** The offset without the letters that are in the page but not seen. */
export function getDisplayTextStartOffset(element: Element, offset: number): number {
  const walker = element.ownerDocument.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  let passed = 0;
  let hidden = 0;
  while (passed < offset && walker.nextNode()) {
    const text = walker.currentNode;
    if (!isText(text)) continue;
    if (text.parentElement?.closest(HIDDEN)) hidden += text.length;
    passed += text.length;
  }
  return offset - hidden;
}

export function getCSSSelectorPath(element: Element): string {
  const steps: string[] = [];
  for (let step: Element | null = element; step; step = step.parentElement) {
    if (step.id) return [selectByAttribute(step, 'id'), ...steps].join(' > ');
    steps.unshift(selectAmongSiblings(step));
  }
  return steps.join(' > ');
}

function selectAmongSiblings(element: Element): string {
  const siblings = [...(element.parentElement?.children ?? [element])];
  const isOnly = siblings.filter(({ tagName }) => tagName === element.tagName).length === 1;
  return isOnly ? element.tagName : `${element.tagName}:nth-child(${siblings.indexOf(element) + 1})`;
}

function selectByAttribute(element: Element, name: string): string {
  return `[${name}='${element.getAttribute(name)!.replaceAll(/['\\]/g, String.raw`\$&`)}']`;
}
