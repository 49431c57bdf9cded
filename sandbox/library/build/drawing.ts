export const INK = '#1b2430';
export const SOFT = '#5b6777';
export const DEEP = '#14406b';
export const WAVE = '#0f7f8c';
export const WARM = '#c8553d';
const WASH = '#eef5f6';
export const LINE = '#c3ced6';

const WIDTH = 720;
const SANS = "'Source Sans 3','Helvetica Neue',Arial,'Liberation Sans',sans-serif";

export function drawing(height: number, parts: string[]): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WIDTH} ${height}" font-family="${SANS}" font-size="17" fill="${INK}">
<defs><marker id="tip" viewBox="0 0 10 10" refX="9" refY="5" markerWidth="7" markerHeight="7" orient="auto-start-reverse"><path d="M0 0 10 5 0 10z" fill="context-stroke"/></marker></defs>
<rect width="${WIDTH}" height="${height}" fill="${WASH}"/>
${parts.join('\n')}
</svg>`;
}

/** The graph of a function between two places of the drawing. */
export function curve(
  from: number,
  to: number,
  height: (x: number) => number,
  colour: string = WAVE,
  width = 4,
  step = 3,
): string {
  const points: string[] = [];
  for (let x = from; x <= to + 0.01; x += step) points.push(`${round(x)} ${round(height(x))}`);
  return `<path d="M${points.join('L')}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
}

export function line(
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  colour: string = LINE,
  more = '',
): string {
  return `<path d="M${round(x1)} ${round(y1)}L${round(x2)} ${round(y2)}" stroke="${colour}" stroke-width="2" ${more}/>`;
}

export function arrow(
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  colour: string = INK,
  isDouble = false,
): string {
  return line(x1, y1, x2, y2, colour, `marker-end="url(#tip)"${isDouble ? ' marker-start="url(#tip)"' : ''}`);
}

export function text(x: number, y: number, words: string, colour: string = INK, more = ''): string {
  return `<text x="${round(x)}" y="${round(y)}" fill="${colour}" ${more}>${words}</text>`;
}

export function dot(x: number, y: number, radius: number, colour: string): string {
  return `<circle cx="${round(x)}" cy="${round(y)}" r="${radius}" fill="${colour}"/>`;
}

export function bell(x: number, centre: number, width: number): number {
  return Math.exp(-(((x - centre) / width) ** 2));
}

export function round(value: number): number {
  return Math.round(value * 10) / 10;
}

/** Evenly spread numbers from 0 to below 1 that look random, the same ones each time. */
export function scatter(count: number, ratio = 0.618034): number[] {
  return Array.from({ length: count }, (_, index) => ((index + 1) * ratio) % 1);
}
