import { toPageAddress } from '../../platform/connection/fileAddress.ts';
import { cleanMarkup } from './cleanMarkup.ts';
import { escapeHtml } from './markupText.ts';

/** Plain text with what belongs to places of it; offsets count the characters of `text`. */
export interface ContentRecord {
  text?: string;
  textsemantics?: TextRange[];
  mathml?: MathInsert[];
  images?: { imagedata: ImageData }[];
}

interface TextRange {
  type: string;
  charStart: number;
  /** The last character that belongs to the range. */
  charEnd: number;
}

interface MathInsert {
  /** The formula stands before this character. */
  charAt: number;
  xml: string;
  fallbackimage?: unknown;
}

export interface ImageData {
  path: string;
  width?: number | string;
  height?: number | string;
  alttext?: string;
}

const ELEMENTS: Record<string, string> = {
  cite: 'u',
  code: 'code',
  'element-authoredtext': 'p',
  'element-blockfeature': 'blockquote',
  emphasis: 'i',
  inlinecode: 'code',
  span: 'span',
  strong: 'b',
  superscript: 'sup',
  subscript: 'sub',
  superseded: 'strike',
};

interface StyledPart {
  element: string;
  start: number;
  /** The character after the last one. */
  end: number;
}

interface Formula {
  at: number;
  markup: string;
}

/** Every character appears once, within the elements of all ranges that hold it. */
export function formatToHtml({ text = '', textsemantics, mathml, images }: ContentRecord): string {
  const parts = (textsemantics ?? []).map(({ type, charStart, charEnd }) => {
    const start = Math.min(charStart, text.length);
    // A range that ends before its beginning holds nothing.
    const end = Math.max(start, Math.min(charEnd + 1, text.length));
    return { element: (Object.hasOwn(ELEMENTS, type) && ELEMENTS[type]) || 'span', start, end };
  });
  const formulas = joinFormulas(mathml ?? []);
  const following = formulas.filter(({ at }) => at >= text.length);
  return (
    renderParts(text, formulas, parts, 0, text.length) +
    following.map(({ markup }) => markup).join('') +
    (images ?? []).map(({ imagedata }) => imageTag(imagedata)).join('')
  );
}

export function imageTag({ path, width, height, alttext = '' }: ImageData): string {
  const attributes = {
    class: 'inlineImageDefinition',
    src: toPageAddress(path),
    width,
    height,
    alt: alttext,
  };
  const texts = Object.entries(attributes)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => ` ${name}='${escapeHtml(String(value))}'`);
  return `<img${texts.join('')}>`;
}

function renderParts(
  text: string,
  formulas: Formula[],
  parts: StyledPart[],
  start: number,
  end: number,
): string {
  let html = '';
  let position = start;
  let rest = parts.toSorted(byPosition);
  while (rest[0]) {
    const [part, ...others] = rest as [StyledPart, ...StyledPart[]];
    html += renderText(text, formulas, position, part.start);
    const inner = others.filter((other) => other.start < part.end);
    const covering = inner.filter((other) => other.start === part.start && other.end === part.end);
    const shorter = inner
      .filter((other) => !covering.includes(other))
      .map((other) => ({ ...other, end: Math.min(other.end, part.end) }));
    // Of ranges over the same characters the last one stands outside, next to the first.
    const content = renderParts(text, formulas, [...covering.toReversed(), ...shorter], part.start, part.end);
    html += `<${part.element}>${content}</${part.element}>`;
    position = part.end;
    // A range that reaches beyond this one goes on after it.
    const beyond = inner
      .filter((other) => other.end > part.end)
      .map((other) => ({ ...other, start: part.end }));
    rest = [...beyond, ...others.filter((other) => other.start >= part.end)].toSorted(byPosition);
  }
  return html + renderText(text, formulas, position, end);
}

/** By their beginning; a range before those that it contains. */
function byPosition(a: StyledPart, b: StyledPart): number {
  return a.start - b.start || b.end - a.end;
}

function renderText(text: string, formulas: Formula[], start: number, end: number): string {
  let html = '';
  let position = start;
  for (const { at, markup } of formulas) {
    if (at < start || at >= end) continue;
    html += escapeHtml(text.slice(position, at)) + markup;
    position = at;
  }
  return html + escapeHtml(text.slice(position, end));
}

/** Neighbours at one place share an element. */
function joinFormulas(inserts: MathInsert[]): Formula[] {
  const runs: { at: number; xml: string }[] = [];
  for (const { charAt, xml } of inserts) {
    const last = runs.at(-1);
    if (last?.at === charAt) last.xml += xml;
    else runs.push({ at: charAt, xml });
  }
  return runs
    .toSorted((a, b) => a.at - b.at)
    .map(({ at, xml }) => ({ at, markup: `<span>${cleanMarkup(xml)}</span>` }));
}
