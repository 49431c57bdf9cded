/** Properties that books write with a prefix of their own and that the browser knows without it alone. */
const PROPERTIES = [
  'hyphens',
  'line-break',
  'ruby-position',
  'text-align-last',
  'text-emphasis-position',
  'text-orientation',
  'text-underline-position',
];

const REPLACEMENTS: [RegExp, string][] = [
  // Values that have another name by now.
  [/(?<![\w-])-epub-text-orientation\s*:\s*vertical-right\b/gi, 'text-orientation: mixed'],
  [
    /(?<![\w-])-epub-text-orientation\s*:\s*(?:sideways-right|rotate-right|rotate-normal)\b/gi,
    'text-orientation: sideways',
  ],
  [/(?<![\w-])-epub-text-underline-position\s*:\s*alphabetic\b/gi, 'text-underline-position: auto'],
  [new RegExp(`(?<![\\w-])-epub-(${PROPERTIES.join('|')})(?=\\s*:)`, 'gi'), '$1'],
  [/(?<![\w-])-epub-text-combine-horizontal\s*:\s*digits\b[^;}"']*/gi, 'text-combine-upright: all'],
  [/(?<![\w-])-epub-text-combine-horizontal(?=\s*:)/gi, 'text-combine-upright'],
  // The browser transforms no letters to their full width, but takes those of the font, upright as they are.
  [
    /(?<![\w-])(?:-epub-)?text-transform\s*:\s*-epub-fullwidth\b/gi,
    'font-variant-east-asian: full-width; text-orientation: upright',
  ],
];

/** Style sheets of a document, and tags. One that never ends matches as well: else each would be looked for anew. */
const STYLES_AND_TAGS = /<style\b[^<>]*>.*?(?:<\/style>|$)|<[a-z][^<>]*>/gis;
const HAS_STYLE = /^<style\b|\sstyle\s*=/i;

const PREFIX = '-epub-';

/** The styles of a book in words that the browser knows; undefined when they are so already. */
export function adaptStyles(content: Buffer, type: string): Buffer | undefined {
  if (!content.includes(PREFIX)) return undefined;
  // One sign for each byte, whatever the encoding: only plain letters change.
  const text = content.toString('latin1');
  const adapted = type === 'text/css' ? adapt(text) : text.replace(STYLES_AND_TAGS, adaptStyled);
  return Buffer.from(adapted, 'latin1');
}

function adaptStyled(part: string): string {
  return HAS_STYLE.test(part) ? adapt(part) : part;
}

function adapt(styles: string): string {
  return REPLACEMENTS.reduce((text, [written, known]) => text.replace(written, known), styles);
}
