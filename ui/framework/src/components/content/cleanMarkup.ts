import createPurifier, { type Config, type DOMPurify } from 'dompurify';

import { toPageAddress } from '../../platform/connection/fileAddress.ts';

/** MathML that the sanitizer drops by default although it only draws. */
const MATHML_TAGS = ['semantics', 'annotation', 'mprescripts', 'none', 'maction', 'menclose'];
const MATHML_ATTRIBUTES = [
  'actiontype',
  'alttext',
  'columnalign',
  'columnspacing',
  'columnwidth',
  'equalcolumns',
  'equalrows',
  'framespacing',
  'indentalign',
  'indentshift',
  'linebreak',
  'minlabelspacing',
  'side',
  'superscriptshift',
];

const CLEANING: Config = {
  ADD_TAGS: MATHML_TAGS,
  ADD_ATTR: [...MATHML_ATTRIBUTES, 'target'],
  // Styles of a content text would reach the whole page. Forms would lead it elsewhere, with what is typed.
  FORBID_TAGS: ['style', 'form', 'dialog'],
  FORBID_ATTR: ['popover'],
  ADD_FORBID_CONTENTS: ['annotation-xml'],
  ALLOWED_URI_REGEXP: /^(?:https?:|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i,
};

/** Classes by which our own styles, and those of the libraries that we use, take elements out of the text. */
const LIFTING_CLASSES =
  /(?<!\S)(?:(?:velmora-|os-|vjs-|_)\S*|(?:alpha|interactive|weblink|popup)-(?:layer|overlay)|overlay|fixed-header|std-close-btn|popover-container|navigation)(?!\S)/g;

/** Styles by which a text would lie over what stands around it. */
const LIFTING_STYLES = ['position', 'transform', 'translate', 'scale', 'rotate', 'zoom'];

let purifier: DOMPurify | undefined;

/**
 * Content markup without anything that acts: no scripts, event attributes or script addresses, links to
 * web pages only, and nothing that leaves its place in the window or leads the window elsewhere. Formulas,
 * classes and data attributes stay, and the book's own pictures can be loaded.
 */
export function cleanMarkup(markup: string): string {
  purifier ??= createContentPurifier();
  return purifier.sanitize(markup, CLEANING);
}

/** Whether a link leads to a web page or stays within the book. */
export function isSafeLink(address: string): boolean {
  const base = 'http://relative';
  return URL.canParse(address, base) && /^https?:$/.test(new URL(address, base).protocol);
}

function createContentPurifier(): DOMPurify {
  const created = createPurifier(window);
  created.addHook('uponSanitizeAttribute', (_element, attribute) => {
    if (attribute.attrName === 'src') attribute.attrValue = toPageAddress(attribute.attrValue);
    // With them a text would lie over its dialog, or over the whole window.
    if (attribute.attrName === 'class')
      attribute.attrValue = attribute.attrValue.replace(LIFTING_CLASSES, '').trim();
  });
  created.addHook('afterSanitizeAttributes', (element) => {
    for (const name of LIFTING_STYLES) (element as Partial<HTMLElement>).style?.removeProperty(name);
    // Links of drawings may have theirs in a namespace.
    if (element.matches('[*|href]')) element.setAttribute('target', '_blank');
  });
  return created;
}
