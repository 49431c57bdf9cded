import { uniteRects } from '../kit/geometry.ts';
import type { PageMark } from './pageAnnotations.ts';

/** Prints a page's picture on a sheet of its own. */
export function printPicture(address: string): void {
  const frame = document.createElement('iframe');
  frame.hidden = true;
  document.body.append(frame);
  const sheet = frame.contentDocument!;
  const picture = sheet.createElement('img');
  picture.style.maxWidth = '100%';
  picture.addEventListener('load', () => {
    frame.contentWindow?.print();
    frame.remove();
  });
  picture.src = address;
  sheet.body.append(picture);
}

export function saveFile(address: string, name: string): void {
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  link.click();
}

/** The marks of a page in the form in which programs for PDF files exchange them. */
export function writeFdf(pageIndex: number, marks: readonly PageMark[]): string {
  const annotations = marks.map(({ kind, rects, text }) => {
    const corners = rects.flatMap(({ left, top, right, bottom }) => [
      [left, top, right, top],
      [left, bottom, right, bottom],
    ]);
    const { left, top, right, bottom } = uniteRects(rects);
    return `<< /Type /Annot /Subtype /${kind} /Page ${pageIndex} /Rect [${left} ${bottom} ${right} ${top}]
/QuadPoints [${corners.flat().join(' ')}] /Contents ${toHexText(text)} >>`;
  });
  return `%FDF-1.2
1 0 obj
<< /FDF << /Annots [${annotations.join('\n')}] >> >>
endobj
trailer
<< /Root 1 0 R >>
%%EOF
`;
}

/** In UTF-16, which needs no escapes. */
function toHexText(text: string): string {
  const units = `\uFEFF${text}`.split('').map((unit) => unit.charCodeAt(0).toString(16).padStart(4, '0'));
  return `<${units.join('').toUpperCase()}>`;
}
