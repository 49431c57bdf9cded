import { makeMath, replaceMath } from './mathElements.ts';

/** The corner over and before a dividend. */
export const DIVISION_CORNER =
  'border-top: 1px solid; border-inline-start: 1px solid; border-start-start-radius: 0 60%';

const RIGHT = 'text-align: right';

/** Draws the lines of a table and sets its columns as the book says; both are styles to the browser. */
export function dressTable(table: Element): void {
  const rows = [...table.children].filter(
    ({ localName }) => localName === 'mtr' || localName === 'mlabeledtr',
  );
  const frame = table.getAttribute('frame') ?? 'none';
  if (frame !== 'none') addStyle(table, `border: 1px ${frame}`);
  for (const [rowPlace, row] of rows.entries()) {
    const cells = [...row.children].filter(({ localName }) => localName === 'mtd');
    const rowLine = pick(table, 'rowlines', rowPlace);
    for (const [place, cell] of cells.entries()) {
      const align =
        cell.getAttribute('columnalign') ??
        pick(row, 'columnalign', place) ??
        pick(table, 'columnalign', place);
      const columnLine = pick(table, 'columnlines', place);
      if (align) addStyle(cell, `text-align: ${align}`);
      if (isLine(columnLine) && place < cells.length - 1) addStyle(cell, `border-right: 1px ${columnLine}`);
      if (isLine(rowLine) && rowPlace < rows.length - 1) addStyle(cell, `border-bottom: 1px ${rowLine}`);
    }
  }
}

/** The last value of a list counts for all that follow. */
function pick(element: Element, attribute: string, place: number): string | undefined {
  const values = element.getAttribute(attribute)?.match(/\S+/g);
  return values?.[place] ?? values?.at(-1);
}

function isLine(line: string | undefined): boolean {
  return line === 'solid' || line === 'dashed';
}

/** What the book's own style says counts more. */
function addStyle(element: Element, style: string): void {
  element.setAttribute('style', `${style};${element.getAttribute('style') ?? ''}`);
}

/** Numbers under each other, as they are added by hand. */
export function writeStack(stack: Element): void {
  const { ownerDocument: page } = stack;
  const lines = listSteps([...stack.children]).map((step) => makeMath(page, 'mtr', {}, writeStep(step)));
  replaceMath(stack, makeMath(page, 'mtable', {}, ...lines));
}

/** Divisor, result and the rows of the calculation, as they are written by hand. */
export function writeLongDivision(division: Element): void {
  const { ownerDocument: page } = division;
  const [divisor, result, ...steps] = division.children;
  if (!divisor || !result) return;
  const cell = (style: string, ...content: Element[]) => makeMath(page, 'mtd', { style }, ...content);
  const [dividend, ...rest] = listSteps(steps);
  const lines = [
    [cell(''), cell(RIGHT, result)],
    [cell(RIGHT, divisor), cell(`${RIGHT}; ${DIVISION_CORNER}`, ...(dividend ? [dividend] : []))],
    ...rest.map((step) => [cell(''), writeStep(step)]),
  ];
  const rows = lines.map((cells) => makeMath(page, 'mtr', {}, ...cells));
  replaceMath(division, makeMath(page, 'mtable', {}, ...rows));
}

function listSteps(steps: Element[]): Element[] {
  return steps.flatMap((step) => (step.localName === 'msgroup' ? listSteps([...step.children]) : [step]));
}

function writeStep(step: Element): Element {
  const isRule = step.localName === 'msline';
  const style = isRule ? 'border-top: 1px solid; padding: 0' : RIGHT;
  return makeMath(step.ownerDocument, 'mtd', { style }, ...(isRule ? [] : [step]));
}
