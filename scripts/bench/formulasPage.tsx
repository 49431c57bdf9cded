import Table from '@mui/material/Table';
import TableBody from '@mui/material/TableBody';
import TableCell from '@mui/material/TableCell';
import TableRow from '@mui/material/TableRow';
import { typesetMath } from '@velmora/framework/math';
import { createRoot } from 'react-dom/client';

import { MathMarkdownText } from '../../ui/assignments/src/foundation/formulas/MathMarkdownText.tsx';

const CELLS = 150;

function formulas(): string[] {
  // None of them is the same as another, nor as one of an earlier run.
  return Array.from({ length: CELLS }, () => `\\(f_n = \\frac{n v}{2L} + ${Math.random()}\\)`);
}

async function timeUntilTypeset(draw: (place: HTMLElement) => void): Promise<number> {
  const place = document.body.appendChild(document.createElement('main'));
  const start = performance.now();
  draw(place);
  while (place.querySelectorAll('mjx-container').length < CELLS) await new Promise(requestAnimationFrame);
  const time = performance.now() - start;
  place.remove();
  return time;
}

Object.assign(window, {
  timeOfCells: () =>
    timeUntilTypeset((place) => {
      createRoot(place).render(
        <Table>
          <TableBody>
            {formulas().map((text) => (
              <TableRow key={text}>
                <TableCell>
                  <MathMarkdownText text={text} />
                </TableCell>
              </TableRow>
            ))}
          </TableBody>
        </Table>,
      );
    }),
  timeOfText: () =>
    timeUntilTypeset((place) => {
      place.innerHTML = formulas()
        .map((text) => `<p>${text}</p>`)
        .join('');
      void typesetMath(place);
    }),
});
