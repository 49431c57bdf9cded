/** A line of a PDF sheet; headings are larger. */
export interface SheetLine {
  text: string;
  isHeading?: boolean;
}

const LINE_HEIGHT = 20;
const TOP = 780;

/** A one-page PDF document, set in the typeface that every PDF reader brings along. A scan has no words to read. */
export function writePdf(lines: SheetLine[], { isScan = false } = {}): Buffer {
  let y = TOP;
  const content = lines.map(({ text, isHeading }) => {
    y -= isHeading ? LINE_HEIGHT * 1.7 : LINE_HEIGHT;
    if (isScan) return `0.45 g 64 ${y} ${text.length * 5} ${isHeading ? 9 : 5} re f`;
    const style = isHeading ? '/F2 16 Tf 0.08 0.25 0.42 rg' : '/F1 11.5 Tf 0.1 0.14 0.19 rg';
    return `BT ${style} 64 ${y} Td (${text.replaceAll(/[\\()]/g, '\\$&')}) Tj ET`;
  });
  const stream = content.join('\n');
  const font = (name: string) =>
    `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R /F2 6 0 R >> >> >>',
    `<< /Length ${stream.length} >>\nstream\n${stream}\nendstream`,
    font('Helvetica'),
    font('Helvetica-Bold'),
  ];
  let document = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    const place = document.length;
    document += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const table = document.length;
  document += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  document += `trailer << /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${table}\n%%EOF\n`;
  return Buffer.from(document, 'latin1');
}
