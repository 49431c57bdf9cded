import type { CSSProperties } from 'react';

import { MediaConstants } from '../../core/constants/mediaConstants.table.ts';

/** Labels of chosen options by the keys of their groups; without a choice the player's own style holds. */
export type CaptionStyleSelections = Readonly<Record<string, string>>;

const GROUPS = MediaConstants.CC_SETTINGS_OPTIONS_SKIN1;
const WHITE = 'rgba(255,255,255,%OPACITY%)';
/** Behind captions. */
const GREY = 'rgba(28,34,46,%OPACITY%)';

const LINE_HEIGHTS: Record<string, string> = {
  '0.5em': '2em',
  '0.75em': '2.2em',
  '1em': '2em',
  '1.5em': '1.85em',
  '2em': '1.75em',
};

/** The style that the choices make; an empty one changes nothing. */
export function createCaptionStyle(selections: CaptionStyleSelections): CSSProperties {
  const find = (group: string) =>
    GROUPS.find(({ value }) => value === group)?.options.find(({ label }) => label === selections[group])
      ?.value;
  const fontSize = find('fontSize');
  const fontOpacity = find('fontOpacity');
  const ground = find('backgroundColor');
  const groundOpacity = find('backgroundOpacity');
  const style: CSSProperties = {
    fontFamily: find('fontFamily'),
    fontSize,
    lineHeight: fontSize && LINE_HEIGHTS[fontSize],
    color: mix(find('fontColor') ?? (fontOpacity && WHITE), fontOpacity ?? '1'),
    backgroundColor: mix(
      ground && ground !== 'Default' ? ground : (ground ?? groundOpacity) && GREY,
      groundOpacity ?? '0.75',
    ),
  };
  return Object.fromEntries(Object.entries(style).filter(([, value]) => value));
}

function mix(color: string | undefined, opacity: string): string | undefined {
  return color?.replace('%OPACITY%', opacity);
}
