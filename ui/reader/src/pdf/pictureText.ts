import type { OpenBook } from '../book/openBook.ts';
import { foldLetters } from '../words/foldText.ts';
import type { PageText } from '../words/pageText.ts';
import { makeExcerpt } from '../words/textSpans.ts';
import { findFiles } from './findFiles.ts';
import { PageFolder } from './kit/PageFolder.ts';
import { findInPage, type TextHit } from './kit/text/findInPage.ts';
import { PDFTextPage } from './kit/text/PDFTextPage.ts';
import { toFolderAddress } from './spread/viewerOptions.ts';

/** The text that is printed on a page, by the address of its folder. */
export async function readPictureText(book: OpenBook, uri: string): Promise<PageText> {
  const page = new PDFTextPage();
  page.init(await new PageFolder(findFiles(book, toFolderAddress(uri))).readText(0));
  const text = page.getPageAllText();
  const letters = squeeze(text);
  const excerpt = ({ start, count }: TextHit) => {
    const end = page.readText(0, start + count).length;
    return makeExcerpt(text, { start: end - page.readText(start, count).length, end });
  };
  // Most pages don't hold the words, which is soon seen.
  return { find: (words) => (letters.includes(squeeze(words)) ? findInPage(page, words).map(excerpt) : []) };
}

/** The letters alone: words run on over lines and their hyphens. */
function squeeze(text: string): string {
  return foldLetters(text).replaceAll(/[\s-]/g, '');
}
