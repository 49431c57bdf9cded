import { toAddress } from './underlineTiles.ts';

const NOTE =
  '<path d="M5 1.75h9.25v14.5H5z"/><path d="M2.75 4.75h3M2.75 9h3M2.75 13.25h3M8.25 6h3.5M8.25 9h3.5"/>';
const STUDY = '<path d="M1.75 5.75h10.5v9.5H1.75z"/><path d="M5 5.75v-3h11.25v9.5h-4"/>';
const SHARED =
  '<circle cx="6.5" cy="6" r="2.5"/><path d="M1.75 14.75c0-2.75 2-4.25 4.75-4.25s4.75 1.5 4.75 4.25z"/>' +
  '<path d="M11 3.6a2.5 2.5 0 1 1 .8 4.8M13.5 10.6c1.8.5 2.75 2 2.75 4.15h-2.5"/>';

/** Pictures of the handles beside the text: a ring-bound notebook, two stacked cards, two people. */
export function createIcons(color: string): { note: string; study: string; shared: string } {
  const draw = (shapes: string) =>
    toAddress(
      18,
      18,
      '0 0 18 18',
      `<g fill="none" stroke="${color}" stroke-width="1.5" stroke-linejoin="round" stroke-linecap="round">${shapes}</g>`,
    );
  return { note: draw(NOTE), study: draw(STUDY), shared: draw(SHARED) };
}
