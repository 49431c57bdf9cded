import { escapeHtml } from '@velmora/framework/content';

import { type ConvertedText, convertText } from './markdown.ts';
import { typesetTogether } from './typesetTogether.ts';

/** Writes a text with markdown and formulas into an element. Gives back how to withdraw from it. */
export function drawText(place: HTMLElement, text?: string | null): (() => void) | undefined {
  const { markup, hasFormulas } = convert(text);
  place.innerHTML = markup;
  return hasFormulas ? typesetTogether(place) : undefined;
}

function convert(text?: string | null): ConvertedText {
  if (!text) return { markup: '', hasFormulas: false };
  try {
    return convertText(text);
  } catch (error) {
    console.error('Error processing content:', error);
    return { markup: escapeHtml(text), hasFormulas: false };
  }
}
