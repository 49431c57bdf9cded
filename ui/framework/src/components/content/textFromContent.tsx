import type { ReactElement } from 'react';

import { type CoreBuild, MAIN_BUILD, useCoreBuild } from '../build.ts';
import { typesetMath } from '../math/typesetMath.ts';
import { cleanMarkup } from './cleanMarkup.ts';
import { escapeHtml, writeMarkup } from './markupText.ts';
import { RichText } from './RichText.tsx';
import { type ContentRecord, formatToHtml, imageTag } from './richTextFormatter.ts';

export interface ContentItem {
  type?: string;
  text?: string;
  /** What a paragraph holds. */
  content?: Content;
}

export type Content = string | ContentItem | (string | ContentItem | null | undefined)[] | null | undefined;

/** Draws content texts, which carry markup; the engine's version that callers name has no influence. */
export function textFromContent(content: Content, _engineVersion = '2.7.0'): ReactElement {
  const items = Array.isArray(content) ? content : [content];
  // Content has no ids, and its items never change places.
  return <span>{items.map((item, index) => item && <ContentPart key={index} item={item} />)}</span>;
}

function ContentPart({ item }: { item: string | ContentItem }) {
  const { mathNotations } = useCoreBuild();
  if (typeof item === 'string') return <RichText markup={item} isMath={isMathText(item, mathNotations)} />;
  if (item.type?.toLowerCase() === 'paragraph') return textFromContent(item.content);
  return <RichText markup={item.text ?? ''} isMath={isMathML(item.type)} />;
}

/** The text with its formulas typeset, for callers that put markup into the page themselves. */
export async function textFromContentV3(text: string): Promise<string> {
  if (!isMathText(text)) return text;
  const element = document.createElement('span');
  writeMarkup(element, cleanMarkup(text));
  try {
    await typesetMath(element);
  } catch (error) {
    console.error('Typesetting failed:', error instanceof Error ? error.message : error);
    throw error;
  }
  console.log('Math typesetting complete for dynamic content.');
  return element.innerHTML;
}

export function formatContentToHtml(content: ContentRecord | string | null | undefined): string {
  if (!content) return '';
  if (typeof content === 'string') return escapeHtml(content);
  if (content.textsemantics?.length || content.mathml?.length) return formatToHtml(content);
  return renderImage(content);
}

export function renderImage({ text = '', images }: ContentRecord): string {
  return escapeHtml(text) + (images ?? []).map(({ imagedata }) => imageTag(imagedata)).join('');
}

export function isMathML(type: string | undefined): boolean {
  return type?.toLowerCase() === 'mathml';
}

function isMathText(text: string, notations: CoreBuild['mathNotations'] = MAIN_BUILD.mathNotations): boolean {
  if (text.includes('</math>')) return true;
  return notations === 'all' && (text.includes('\\') || text.indexOf('`') !== text.lastIndexOf('`'));
}
