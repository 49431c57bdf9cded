import type { PageSource } from './epubSource.ts';
import { escapeMarkup } from './markup.ts';

/** Writes out `<x-page of="ch1-speed"></x-page>`: a link that names the printed page. */
export function linkPages(text: string, pages: PageSource[]): string {
  return text.replace(/<x-page of="([^"]+)"\s*>\s*<\/x-page\s*>/g, (_, file: string) => {
    const label = pages.find((page) => page.file === file)?.label;
    if (!label) throw new Error(`No printed page is called "${file}".`);
    return `<a class="pageref" href="${file}.xhtml#page-${label}">page ${label}</a>`;
  });
}

/** The terms of the glossary with every page that leads to them, for `<x-index></x-index>`. */
export function writeIndex(texts: ReadonlyMap<string, string>, pages: PageSource[]): string {
  const terms = [...(texts.get('glossary') ?? '').matchAll(/<dt id="([^"]+)"><dfn>(.*?)<\/dfn>/g)];
  const entries = terms.map(([, id = '', name = '']) => {
    const mentions = pages.filter(({ file }) => texts.get(file)?.includes(`href="glossary.xhtml#${id}"`));
    const places = mentions.map(
      ({ file, label = '' }) =>
        `<a class="index-locator" href="${file}.xhtml#page-${label}">${escapeMarkup(label)}</a>`,
    );
    return `<li>${name}${places.map((place) => `, ${place}`).join('')}</li>`;
  });
  return `<ul class="index" epub:type="index">${entries.join('\n')}</ul>`;
}
