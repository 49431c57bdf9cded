import { findTextPage, isSpreadLayout } from '../frames.ts';
import { doRectsMeet, isInRect, type PDFMatrix, type PDFPoint, type PDFRect } from '../geometry.ts';
import { type CaretInfo, PDFTextObject } from './PDFTextObject.ts';
import type { TextObjectEntry, TextRecord, WritingMode } from './textRecord.ts';
import { findWordRange } from './wordRange.ts';

/** Positions of characters or objects; the last one belongs to the range. */
export interface TextBoundInfo {
  startIndex: number;
  endIndex: number;
}

export const TEXT_RETURN_LINEFEED = '\r\n';

/**
 * What can be selected on the picture of a page. A character's index is its position among the characters of
 * all objects; where one is missing between two objects, the page has a gap.
 */
export class PDFTextPage {
  readonly textObjectList: PDFTextObject[] = [];
  pageIndex = -1;
  strSize = 0;
  lineCount = 0;

  /** Reads a text record; one that is damaged gives false. */
  init(record: TextRecord | undefined | null): boolean {
    try {
      if (!record) return false;
      if (record.pagenum === undefined) {
        console.warn('Page index of text data is null.');
        return false;
      }
      this.pageIndex = Number.parseInt(String(record.pagenum), 10);
      const isComplete = ({ li, ci, oi, cs }: Partial<TextObjectEntry>) =>
        li !== undefined && ci !== undefined && oi !== undefined && cs !== undefined;
      if (!record.texts?.every(isComplete)) {
        console.warn('Parse text object data failed.');
        return false;
      }
      this.textObjectList.push(...record.texts.map((entry) => new PDFTextObject(entry)));
    } catch (error) {
      console.warn('The text of a page can’t be read:', error);
      return false;
    }
    const last = this.textObjectList.at(-1);
    this.strSize = last ? last.charIndex + last.strSize + 1 : 0;
    this.lineCount = last ? last.lineIndex + 1 : 0;
    return true;
  }

  getSize(): number {
    const last = this.textObjectList.at(-1);
    return last ? endOf(last) : 0;
  }

  getStrSize(): number {
    return this.strSize;
  }

  getObjTextIndexByPoint(point: PDFPoint): number {
    return this.textObjectList.findIndex((object) => isInRect(point, object.getAllObjectPDFRect(false)));
  }

  getCharIndexByPoint(point: PDFPoint): number {
    const object = this.textObjectList[this.getObjTextIndexByPoint(point)];
    const character = object ? object.findCharacter(point) : -1;
    return object && character >= 0 ? object.objIndex + character : -1;
  }

  getCaretAtPoint(point: PDFPoint, caret: CaretInfo): boolean {
    const object = this.textObjectList[this.getObjTextIndexByPoint(point)];
    if (!object?.getTextCaretInfo(point, caret)) return false;
    caret.index += object.objIndex;
    return true;
  }

  getCaretByIndex(index: number, caret: CaretInfo, bLeft: boolean): boolean {
    const object = index < 0 ? undefined : this.findObject(index);
    if (!object?.getTextCaretInfoByIndex(index - object.objIndex, caret, bLeft)) return false;
    caret.index = index;
    return true;
  }

  getLineIndexByIndex(index: number): number {
    return this.findObject(index)?.lineIndex ?? -1;
  }

  /** Any object of the line, or -1. */
  binarySearch(line: number): number {
    let low = 0;
    let high = this.textObjectList.length - 1;
    while (low <= high) {
      const middle = Math.trunc((low + high) / 2);
      const found = this.textObjectList[middle]!.lineIndex;
      if (found === line) return middle;
      if (found < line) low = middle + 1;
      else high = middle - 1;
    }
    return -1;
  }

  /** Fills the range with the positions of the line's objects, not of its characters. */
  getLineRange(line: number, range: TextBoundInfo): boolean {
    const found = this.binarySearch(line);
    if (found < 0) return false;
    range.startIndex = found;
    range.endIndex = found;
    while (this.textObjectList[range.startIndex - 1]?.lineIndex === line) range.startIndex -= 1;
    while (this.textObjectList[range.endIndex + 1]?.lineIndex === line) range.endIndex += 1;
    return true;
  }

  getLineObjects(line: number): PDFTextObject[] {
    const range = { startIndex: 0, endIndex: 0 };
    if (!this.getLineRange(line, range)) return [];
    return this.textObjectList.slice(range.startIndex, range.endIndex + 1);
  }

  /** Adds for each line what lies between its first and its last character that the rectangle touches. */
  getBoundPageInfo(rect: PDFRect, list: TextBoundInfo[]): boolean {
    for (let line = 0; line < this.lineCount; line += 1) {
      const touched = this.getLineObjects(line)
        .filter((object) => doRectsMeet(object.getAllObjectPDFRect(false), rect))
        .flatMap(({ objIndex, charInfoArray }) =>
          charInfoArray.flatMap(({ charRect }, place) =>
            doRectsMeet(charRect, rect) ? [objIndex + place] : [],
          ),
        );
      const [startIndex] = touched;
      const endIndex = touched.at(-1);
      if (startIndex !== undefined && endIndex !== undefined) list.push({ startIndex, endIndex });
    }
    return list.length > 0;
  }

  getWordRange(index: number, range: TextBoundInfo): boolean {
    if (index < 0 || index >= this.getSize()) return false;
    Object.assign(range, findWordRange(this, index));
    return true;
  }

  /** A rectangle for each object in the range, with the object's matrix and writing mode where they are wanted. */
  getPDFRect(start: number, count: number, matrices?: PDFMatrix[], modes?: WritingMode[]): PDFRect[] {
    return this.cutObjects(start, count).map(({ object, offset, size }) => {
      matrices?.push(object.textPageMatrix);
      modes?.push(object.writingMode);
      return object.getObjectPDFRect(offset, size);
    });
  }

  /** The character at a place of the page's text; that of a separator is the one beside it. */
  getObjIndexByCharIndex(offset: number): number {
    if (offset >= this.strSize) return -1;
    const place = this.textObjectList.findIndex(({ charIndex, strSize }) => charIndex + strSize > offset);
    const object = this.textObjectList[place];
    if (!object) return 0;
    if (offset >= object.charIndex) return object.objIndex + object.getObjectIndex(offset - object.charIndex);
    const isNewLine = this.textObjectList[place - 1]?.lineIndex !== object.lineIndex;
    return isNewLine ? object.objIndex : object.objIndex - 1;
  }

  /**
   * The text of some characters. In a spread the number names the frame whose page is read, without one it is
   * this page; a page that is shown alone is always in the first frame.
   */
  getPageText(start: number, count: number, frameNumber?: number | string): string {
    const isSpread = isSpreadLayout();
    if (isSpread && !frameNumber) return this.readText(start, count);
    return findTextPage(isSpread ? frameNumber! : 1)?.readText(start, count) ?? '';
  }

  getPageAllText(): string {
    return this.readText(0, this.getSize());
  }

  /** What a rectangle covers, line by line. */
  getTextInRect(rect: PDFRect): string {
    const ranges: TextBoundInfo[] = [];
    this.getBoundPageInfo(rect, ranges);
    return ranges
      .map(({ startIndex, endIndex }) => this.readText(startIndex, endIndex - startIndex + 1))
      .join(' ');
  }

  /** This page's own text. */
  readText(start: number, count: number): string {
    const pieces = this.cutObjects(start, count);
    const end = Math.min(start + count, this.getSize());
    const texts = pieces.map(({ object, offset, size, next }) => {
      const text = object.getCharCodeText(offset, size);
      return next && end > endOf(object) ? text + separate(object, next) : text;
    });
    const startsInGap = pieces[0] && start < pieces[0].object.objIndex;
    return (startsInGap ? ' ' : '') + texts.join('');
  }

  /** The object that holds the character, or that follows on the gap there. */
  private findObject(index: number): PDFTextObject | undefined {
    return this.textObjectList.find((object) => endOf(object) > index);
  }

  /** The parts of objects that a range covers. */
  private cutObjects(start: number, count: number) {
    if (start < 0 || count <= 0) return [];
    return this.textObjectList.flatMap((object, place) => {
      const first = Math.max(start, object.objIndex);
      const size = Math.min(start + count, endOf(object)) - first;
      const next = this.textObjectList[place + 1];
      return size > 0 ? [{ object, offset: first - object.objIndex, size, next }] : [];
    });
  }
}

/** The position after the object's last character. */
function endOf(object: PDFTextObject): number {
  return object.objIndex + object.getSize();
}

function separate(object: PDFTextObject, next: PDFTextObject): string {
  if (next.lineIndex === object.lineIndex) return next.objIndex === endOf(object) ? '' : ' ';
  return next.charIndex === object.charIndex + object.strSize ? '' : TEXT_RETURN_LINEFEED;
}
