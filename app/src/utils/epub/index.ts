export {
  type BookObject,
  type BookPage,
  constructBookData,
  generateBookObject,
  type ParsedBook,
} from './bookObject.ts';
export { decodeText } from './decodeText.ts';
export { type EpubHandler, EpubParserUtils } from './EpubParserUtils.ts';
export type { EpubData, LayoutFile, MediaOverlay, TocEntry } from './epubData.ts';
export { type Narration, readNarration, type SpokenText } from './narration.ts';
export { restoreFonts } from './restoreFonts.ts';
