import { createTiles, type NoteType } from '../../library/index.ts';
import type { ThemeProps } from '../theme/themeProps.table.ts';

/** A swatch of highlighted text: the line below tells the colours apart for those who don't see them. */
export function ColorIcon({ type, themeProps }: { type: NoteType; themeProps: ThemeProps }) {
  const [color, lineColor] = readColors(type.colorName, themeProps);
  const tiles = createTiles(type.colorName, color, lineColor) ?? [];
  return (
    <span
      style={{
        display: 'block',
        width: 24,
        height: 24,
        borderRadius: 3,
        backgroundImage: tiles.join(', '),
        backgroundPosition: 'left bottom',
        backgroundRepeat: 'repeat, repeat-x',
      }}
    />
  );
}

function readColors(name: string, themeProps: ThemeProps): [string, string] {
  if (name === 'Green') return [themeProps.greenHighlight, themeProps.greenHighlightHover];
  if (name === 'Pink') return [themeProps.pinkHighlight, themeProps.pinkHighlightHover];
  if (name === 'Blue') return [themeProps.blueHighlight, themeProps.blueHighlightHover];
  return [themeProps.yellowHighlight, themeProps.yellowHighlightHover];
}
