import { IDENTITY, invertMatrix, mapRect, type PDFMatrix, type PDFRect } from './geometry.ts';

/** A page as the document record describes it. */
export interface PageDataJsonFormat {
  /** From 0. */
  number: number;
  /** Size of the page as it is shown, in points. */
  width: number;
  height: number;
  /** In quarter turns. */
  rotate: number;
  /** Maps PDF user space to the page as it is shown, in points from its lower left corner. */
  matrix?: PDFMatrix | null;
}

export class PDFPage {
  private readonly index: number;
  private width: number;
  private height: number;
  private rotate: number;
  private readonly matrix: PDFMatrix;

  constructor(record: PageDataJsonFormat | undefined) {
    if (!record) throw new Error(`Init PDFPage failed:${String(record)}`);
    this.index = record.number;
    this.width = record.width;
    this.height = record.height;
    this.rotate = toQuarterTurns(record.rotate);
    this.matrix = record.matrix ?? IDENTITY;
  }

  getPageIndex(): number {
    return this.index;
  }

  getPageWidth(): number {
    return this.width;
  }

  setPageWidth(width: number): void {
    this.width = width;
  }

  getPageHeight(): number {
    return this.height;
  }

  setPageHeight(height: number): void {
    this.height = height;
  }

  /** In quarter turns, from 0 to 3. */
  getPageRotate(): number {
    return this.rotate;
  }

  setPageRotate(rotate: number): void {
    this.rotate = toQuarterTurns(rotate);
  }

  getPageMatrix(): PDFMatrix {
    return this.matrix;
  }

  /** From PDF user space, in which rectangles are stored, to the page as it is shown. */
  transRectWithPageMatrix(rect: PDFRect): PDFRect {
    return mapRect(this.matrix, rect);
  }

  /** Back to PDF user space. */
  transRectToPDF(rect: PDFRect): PDFRect {
    return mapRect(invertMatrix(this.matrix), rect);
  }
}

function toQuarterTurns(rotate: number): number {
  return (rotate + 4) % 4;
}
