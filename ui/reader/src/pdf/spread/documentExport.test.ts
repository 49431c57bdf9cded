/*
 * Gives writeFdf one mark with two rectangles and looks for a single annotation in its output.
 */
import { expect, test } from 'vitest';

import { writeFdf } from './documentExport.ts';

test('writes marks over several lines as one annotation', () => {
  const rects = [
    { left: 60, top: 100, right: 200, bottom: 84 },
    { left: 40, top: 80, right: 90, bottom: 64 },
  ];
  const mark = { id: 'a', kind: 'Underline' as const, rects, color: 'gold', text: 'Ü!' };
  // Rect spans both lines: left 40 from the second, top 100 from the first.
  expect(writeFdf(3, [mark])).toContain(`<< /Type /Annot /Subtype /Underline /Page 3 /Rect [40 64 200 100]
/QuadPoints [60 100 200 100 60 84 200 84 40 80 90 80 40 64 90 64] /Contents <FEFF00DC0021> >>`);
});
