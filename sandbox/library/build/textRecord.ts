import { round, type TextLine } from './textLines.ts';

/** Signs between two lines in the page's text: a return and a line feed. */
const LINE_END = 2;

/** Character boxes in points from the lower left corner, as the spread viewer selects text by them. */
export function toTextRecord(lines: TextLine[], pageHeight: number): object {
  let character = 0;
  let offset = 0;
  const texts = lines.flatMap(({ entries, baseline, size, isBroken }, line) => {
    const bottom = round(pageHeight - baseline - size * 0.22);
    const records = entries.map((characters, index) => {
      // A gap counts as one sign.
      if (index > 0) {
        character += 1;
        offset += 1;
      }
      const cs = characters.map(({ text, x, width }) => [x, bottom, width, size, text.charCodeAt(0)]);
      const record = { li: line, oi: character, ci: offset, cs };
      character += characters.length;
      offset += characters.length;
      return record;
    });
    if (!isBroken) offset += LINE_END;
    return records;
  });
  return { pagenum: 0, texts };
}
