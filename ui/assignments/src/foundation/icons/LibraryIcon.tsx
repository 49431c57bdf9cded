import type { ComponentType, SVGProps } from 'react';

import { ICONS, type LibraryIconName } from './icons.table.ts';

interface LibraryIconProps extends Omit<SVGProps<SVGSVGElement>, 'name'> {
  name?: LibraryIconName | (string & {}) | null;
  /** In pixels at a text size of 100 %; otherwise that of the drawing. */
  size?: number;
}

/** The icon of a name; nothing for a name that the library doesn't have. */
export function LibraryIcon({ name, size, style, ...props }: LibraryIconProps) {
  if (!name || !Object.hasOwn(ICONS, name)) return null;
  const Drawing: ComponentType<SVGProps<SVGSVGElement>> = ICONS[name as LibraryIconName];
  const width = size && `${size / 16}rem`;
  return (
    <Drawing
      aria-hidden={props['aria-label'] ? undefined : true}
      style={{ flex: 'none', ...(width && { width, height: width }), ...style }}
      {...props}
    />
  );
}
