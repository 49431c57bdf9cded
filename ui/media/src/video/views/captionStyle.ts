import type { CSSProperties } from 'react';

/** Chosen values by the keys of the caption style options, such as `fontColor`. */
export type CaptionChoices = Partial<Record<string, string>>;

type Spacing = Pick<CSSProperties, 'lineHeight' | 'padding'>;
type BySize = Partial<Record<string, Spacing>>;

/** Around letters of another size, in a normal player and in the full view. */
const SPACING: Record<'normal' | 'full', { plain: BySize; withFamily: BySize }> = {
  normal: {
    plain: {
      '2em': { lineHeight: '1.55em' },
      '1.5em': { lineHeight: '1.6em' },
      '0.75em': { lineHeight: '1.5em' },
      '0.5em': { padding: '5px 10px' },
      '1em': { lineHeight: '1.7em' },
    },
    withFamily: {
      '2em': { lineHeight: '1.32em' },
      '1.5em': { lineHeight: '1.37em' },
      '0.75em': { lineHeight: '1em', padding: '5px 10px' },
      '0.5em': { padding: '7px 10px' },
      '1em': { lineHeight: '1.45em' },
    },
  },
  full: {
    plain: {
      '2em': { lineHeight: '1.5em' },
      '1.5em': { lineHeight: '1.52em' },
      '0.75em': { lineHeight: '1.7em' },
      '0.5em': { padding: '5.4px 10px' },
      '1em': { lineHeight: '1.62em' },
    },
    withFamily: {
      '2em': { lineHeight: '1.25em' },
      '1.5em': { lineHeight: '1.3em' },
      '0.75em': { lineHeight: '1em', padding: '3px 10px' },
      '0.5em': { padding: '7px 10px' },
      '1em': { lineHeight: '1.4em' },
    },
  },
};

interface Look {
  enableNewCCUI?: boolean;
  fullScreenMode?: boolean;
}

/** The style that the choices make; false for the usual one. */
export function prepareStyleObject(choices: CaptionChoices, look: Look): CSSProperties | false {
  const { fontColor, backgroundColor, fontOpacity, backgroundOpacity, ...others } = choices;
  const ground = look.enableNewCCUI ? 'rgba(28,34,46,%OPACITY%)' : 'rgba(0,0,0,%OPACITY%)';
  const style = {
    ...(look.enableNewCCUI && findSpacing(others, look)),
    ...others,
    color: mix(fontColor, fontOpacity, 'rgba(255,255,255,%OPACITY%)'),
    backgroundColor: mix(backgroundColor, backgroundOpacity, ground),
  };
  const chosen = Object.entries(style).filter(([, value]) => value !== undefined);
  return chosen.length > 0 && Object.fromEntries(chosen);
}

function mix(color: string | undefined, opacity: string | undefined, usual: string): string | undefined {
  if (!color && opacity === undefined) return undefined;
  return (color || usual).replace('%OPACITY%', opacity ?? '1');
}

function findSpacing({ fontSize, fontFamily }: CaptionChoices, { fullScreenMode }: Look): Spacing {
  const { plain, withFamily } = SPACING[fullScreenMode ? 'full' : 'normal'];
  if (!fontSize) return fontFamily ? withFamily['1em']! : {};
  return { padding: '3px 10px', ...(fontFamily ? withFamily : plain)[fontSize] };
}
