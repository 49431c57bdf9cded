interface Tile {
  width: number;
  height: number;
  viewBox?: string;
  /** Drawn in the line's colour. */
  shapes: string;
}

const BAR = '<path d="M0 23h24" stroke-width="2"/>';

/** The pattern under the words tells the colours apart for those who don't see them. */
const TILES: Record<string, Tile> = {
  Yellow: { width: 24, height: 24, shapes: BAR },
  Green: {
    width: 24,
    height: 24,
    shapes: `${BAR}<path d="M3 19.5h18" stroke-width="1" stroke-dasharray="6 6" stroke-linecap="round"/>`,
  },
  Pink: {
    width: 19,
    height: 24,
    viewBox: '0 0 20 25',
    shapes:
      '<path d="M0 24h20" stroke-width="2"/>' +
      '<path d="M0 21.5q3.33-5 6.67 0t6.67 0 6.66 0" stroke-width="1" stroke-linecap="round"/>',
  },
  Blue: {
    width: 24,
    height: 24,
    shapes: `${BAR}<path d="M0 20.5h24" stroke-width="1" stroke-linecap="square"/>`,
  },
};

/** The two pictures that lie behind highlighted words, for the colours that have a pattern. */
export function createTiles(colorName: string, color: string, lineColor: string): string[] | undefined {
  const tile = TILES[colorName];
  if (!tile) return undefined;
  const { width, height, viewBox = `0 0 ${width} ${height}`, shapes } = tile;
  const line = `<g fill="none" stroke="${lineColor}">${shapes}</g>`;
  return [
    toAddress(8, 8, '0 0 8 8', `<path d="M0 0h8v8H0z" fill="${color}" fill-opacity="0.2"/>`),
    toAddress(width, height, viewBox, line),
  ];
}

export function toAddress(width: number, height: number, viewBox: string, shapes: string): string {
  const namespace = 'http://www.w3.org/2000/svg';
  const markup = `<svg xmlns="${namespace}" width="${width}" height="${height}" viewBox="${viewBox}">${shapes}</svg>`;
  return `url("data:image/svg+xml;base64,${btoa(markup)}")`;
}
