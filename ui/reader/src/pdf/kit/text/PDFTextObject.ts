import {
  IDENTITY,
  isInRect,
  NO_RECT,
  normalizeRect,
  type PDFMatrix,
  type PDFPoint,
  type PDFRect,
  uniteRects,
} from '../geometry.ts';
import { type TextObjectEntry, WritingMode } from './textRecord.ts';

export interface CharInfo {
  charRect: PDFRect;
  /** A UTF-16 code unit. */
  charCode: number;
}

/** A place between two characters: before or after the one with this index, which is -1 when there is none. */
export interface CaretInfo {
  index: number;
  bLeft: boolean;
}

/** A run of characters on one line. */
export class PDFTextObject {
  /** Position of its first character among the page's characters. */
  readonly objIndex: number;
  /** Position of its first character in the page's text. */
  readonly charIndex: number;
  readonly lineIndex: number;
  readonly charInfoArray: readonly CharInfo[];
  readonly objText: string;
  readonly strSize: number;
  readonly textPageMatrix: PDFMatrix;
  readonly writingMode: WritingMode;
  private unionBox: PDFRect | undefined;

  constructor({ oi, ci, li, cs, mt, wm }: TextObjectEntry) {
    this.objIndex = toInteger(oi);
    this.charIndex = toInteger(ci);
    this.lineIndex = toInteger(li);
    this.charInfoArray = cs.map((entry) => {
      if (entry.length !== 5) throw new Error('A character has five values.');
      const [x, y, width, height] = entry.map(Number) as [number, number, number, number];
      return {
        charRect: normalizeRect({ left: x, top: y, right: x + width, bottom: y + height }),
        charCode: toInteger(entry[4]),
      };
    });
    this.objText = this.charInfoArray.map(({ charCode }) => String.fromCharCode(charCode)).join('');
    this.strSize = this.objText.length;
    this.textPageMatrix = mt ?? IDENTITY;
    this.writingMode = wm ?? WritingMode.TEXT_WRITING_MODE_LRBT;
  }

  getSize(): number {
    return this.charInfoArray.length;
  }

  getStrSize(): number {
    return this.strSize;
  }

  /** The text of some characters, of all that remain when the count is -1. */
  getCharCodeText(start: number, count: number): string {
    if (start < 0 || start >= this.getSize()) return '';
    return this.objText.slice(start, count === -1 ? undefined : start + count);
  }

  getAllCharCodeText(): string {
    return this.objText;
  }

  /** The character at a place of this object's text. */
  getObjectIndex(offset: number): number {
    return offset < 0 || offset >= this.strSize ? 0 : offset;
  }

  getObjectTextRect(start: number, count: number): PDFRect {
    if (count <= 0 || start + count > this.getSize()) return { ...NO_RECT };
    return uniteRects(this.charInfoArray.slice(start, start + count).map(({ charRect }) => charRect));
  }

  getObjectAllTextRect(): PDFRect {
    return this.getObjectTextRect(0, this.getSize());
  }

  /** As `getObjectTextRect`, with a count that may be -1 or reach past the end. */
  getObjectPDFRect(start: number, count: number): PDFRect {
    const rest = this.getSize() - start;
    if (start < 0 || rest <= 0) return { ...NO_RECT };
    return this.getObjectTextRect(start, count === -1 ? rest : Math.min(count, rest));
  }

  getAllObjectPDFRect(copy: boolean): PDFRect {
    this.unionBox ??= this.getObjectAllTextRect();
    return copy ? { ...this.unionBox } : this.unionBox;
  }

  /** Puts the caret beside the character under the point, on the nearer side. */
  getTextCaretInfo(point: PDFPoint, caret: CaretInfo): boolean {
    if (this.getSize() === 0) return false;
    caret.index = -1;
    if (!isInRect(point, this.getAllObjectPDFRect(false))) return false;
    caret.index = this.findCharacter(point);
    const box = this.charInfoArray[caret.index]?.charRect;
    if (!box) return false;
    caret.bLeft = point.x - box.left <= (box.right - box.left) / 2;
    return true;
  }

  getTextCaretInfoByIndex(index: number, caret: CaretInfo, bLeft: boolean): boolean {
    if (index < 0 || index >= this.getSize()) return false;
    Object.assign(caret, { index, bLeft });
    return true;
  }

  /** The first character whose box holds the point, or -1. */
  findCharacter(point: PDFPoint): number {
    return this.charInfoArray.findIndex(({ charRect }) => isInRect(point, charRect));
  }
}

function toInteger(value: number | string): number {
  return Number.parseInt(String(value), 10);
}
