/** An entry of the caption style menus. A label that names a message is shown as its text, another as it stands. */
interface CaptionStyleOption {
  label: string;
  value: string;
}

export interface CaptionStyleGroup {
  label: string;
  /** The style property that the group sets. */
  value: string;
  options: readonly CaptionStyleOption[];
}

/** "%OPACITY%" stands for the opacity that is chosen for the same layer. */
const colors = [
  { label: 'whitecolor', value: 'rgba(255,255,255,%OPACITY%)' },
  { label: 'greencolor', value: 'rgba(0,255,0,%OPACITY%)' },
  { label: 'cyancolor', value: 'rgba(0,255,255,%OPACITY%)' },
  { label: 'bluecolor', value: 'rgba(0, 0, 255,%OPACITY%)' },
  { label: 'yellowcolor', value: 'rgba(255, 255,0,%OPACITY%)' },
  { label: 'magentacolor', value: 'rgba(255,0,255,%OPACITY%)' },
  { label: 'redcolor', value: 'rgba(255,0,0,%OPACITY%)' },
  { label: 'blackcolor', value: 'rgba(0,0,0,%OPACITY%)' },
];

const opacities = [
  { label: '0%', value: '0' },
  { label: '25%', value: '0.25' },
  { label: '50%', value: '0.5' },
  { label: '75%', value: '0.75' },
  { label: '100%', value: '1' },
];

const fontColor = { label: 'fontColor', value: 'fontColor', options: colors };
const fontSize = {
  label: 'fontSize',
  value: 'fontSize',
  options: [
    { label: '50%', value: '0.5em' },
    { label: '75%', value: '0.75em' },
    { label: '100%', value: '1em' },
    { label: '150%', value: '1.5em' },
    { label: '200%', value: '2em' },
  ],
};
const fontOpacity = { label: 'fontOpacity', value: 'fontOpacity', options: opacities };
const backgroundOpacity = { label: 'backgroundOpacity', value: 'backgroundOpacity', options: opacities };

export const CC_SETTINGS_OPTIONS = [
  {
    label: 'fontFamily',
    value: 'fontFamily',
    options: [
      { label: 'fontFamilymonospacedserif', value: '"Courier New", Courier, monospace' },
      {
        label: 'fontFamilyproportionalserif',
        value: '"Lucida Bright", Lucida, Georgia, "Times New Roman", Times, serif',
      },
      { label: 'fontFamilyproportionalsansserif', value: 'Verdana, Arial, Helvetica, sans-serif' },
      {
        label: 'fontFamilymonospacedsansserif',
        value: '"Andale Mono", Consolas, "Lucida Console", "Lucida Sans Unicode", Monaco, monospace',
      },
    ],
  },
  fontColor,
  fontSize,
  { label: 'backgroundColor', value: 'backgroundColor', options: colors },
  fontOpacity,
  backgroundOpacity,
] satisfies CaptionStyleGroup[];

/** For the editor of the "skin1" settings, where each style can be left to the player. */
export const CC_SETTINGS_OPTIONS_SKIN1 = [
  {
    label: 'fontFamily',
    value: 'fontFamily',
    options: [
      { label: 'Default', value: 'Open Sans' },
      { label: 'fontFamilymonospacedserif', value: 'Courier New, Courier, monospace' },
      {
        label: 'fontFamilyproportionalserif',
        value: 'Lucida Bright, Lucida, Georgia, Times New Roman, Times, serif',
      },
      { label: 'fontFamilyproportionalsansserif', value: 'Verdana, Arial, Helvetica, sans-serif' },
      {
        label: 'fontFamilymonospacedsansserif',
        value: 'Andale Mono, Consolas, Lucida Console, Lucida Sans Unicode, Monaco, monospace',
      },
    ],
  },
  fontColor,
  fontSize,
  {
    label: 'backgroundColor',
    value: 'backgroundColor',
    options: [{ label: 'Default', value: 'Default' }, ...colors],
  },
  fontOpacity,
  backgroundOpacity,
] satisfies CaptionStyleGroup[];

/** What the "skin1" editor shows as chosen while nothing is. */
export const DEFAULT_CC_STYLES = {
  fontFamily: 'Default',
  fontColor: 'whitecolor',
  fontSize: '100%',
  fontOpacity: '100%',
  backgroundColor: 'Default',
  backgroundOpacity: '75%',
};
