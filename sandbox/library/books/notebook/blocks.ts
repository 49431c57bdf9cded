import type { Block } from '../../build/pageLayout.ts';

export const title = (text: string): Block => ({ kind: 'title', text });
export const heading = (text: string): Block => ({ kind: 'heading', text });
export const text = (words: string): Block => ({ kind: 'text', text: words });
export const item = (words: string): Block => ({ kind: 'item', text: words });
export const gap = (height: number): Block => ({ kind: 'gap', height });
export const rows = (columns: number[], ...lines: string[][]): Block[] =>
  lines.map((cells) => ({ kind: 'row', cells, columns }));
