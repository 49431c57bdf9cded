export { type BookObject, constructBookData, generateBookObject, type ParsedBook } from './bookObject.ts';
export { decodeText } from './decodeText.ts';
export { EpubParserUtils } from './EpubParserUtils.ts';
export { readNarration } from './narration.ts';
export { restoreFonts } from './restoreFonts.ts';
