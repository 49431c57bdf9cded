import core from '@velmora/framework/core.css?inline';

/** The library's own style sheets. Their class names are the same in every document. */
const styles = import.meta.glob<string>('../**/*.module.css', {
  query: '?inline',
  import: 'default',
  eager: true,
});

/** What a book says of its own headings, lists and sections is not meant for players. */
const RESET = [
  ':where(.velmora-component) :is(section, header, h2, h3, p, ul, li, button, input, label) { all: revert }',
  // Heavier than "figure img" of a book, and lighter than any class of ours. Filters stay: dark pages need them.
  `:where(.velmora-component) img:not(x x) { ${toReverts(
    'position inset display float width height min-width max-width min-height max-height margin padding border ' +
      'border-radius outline background box-shadow cursor object-fit transform',
  )} }`,
];

function toReverts(properties: string): string {
  return properties
    .split(' ')
    .map((property) => `${property}: revert;`)
    .join(' ');
}

const dressed = new WeakSet<Document>();

/** Styles what is drawn into the document of a frame; the book's own sheets stay as they are. */
export function dressForMedia(page: Document): void {
  if (dressed.has(page)) return;
  dressed.add(page);
  // A sheet of the main window is refused there.
  const { CSSStyleSheet } = page.defaultView as Window & typeof globalThis;
  const sheet = new CSSStyleSheet();
  sheet.replaceSync([...RESET, core, ...Object.values(styles)].join('\n'));
  page.adoptedStyleSheets.push(sheet);
}
