/*
 * Builds the style values of the popups for each pair of master theme and theme, once, when the
 * module loads. Each row of `COLORS` holds six columns, and `createThemes` takes three
 * neighbouring ones, adding the shared values and the line colours that suit the brightness.
 * `toThemeStyle` turns the property names into CSS variables, so renaming one here also renames
 * the variable that style sheets read.
 */
import type { Theme } from '../../library/index.ts';

/** The same in every theme. */
const COMMON = {
  fontFamily: 'Hind, sans-serif',
  fontFamilyTTCommons: 'TT Commons',
  fontFamilyOpenSans: 'Open Sans, sans-serif',
  fontSize: 14,
  yellowHighlight: '#F4D97B',
  greenHighlight: '#01CBB7',
  pinkHighlight: '#FFA7D1',
  blueHighlight: '#31D0FD',
  introTextFontSize: 12,
  introTexColor: '#FEFEFE',
  introTextBgColor: 'linear-gradient(87.51deg, #7E0188 0.3%, #400146 101.68%)',
  focusRingColor: '#1977d4',
};

/** Lines under highlighted words, by the brightness of the page. */
const LIGHT = {
  yellowHighlightHover: '#EEA42E',
  greenHighlightHover: '#00796D',
  pinkHighlightHover: '#E5067C',
  blueHighlightHover: '#007899',
};
/**
 * On a dark page the line takes the colour of the highlight itself. The type demands the same four
 * names as `LIGHT`.
 */
const DARK: typeof LIGHT = {
  yellowHighlightHover: COMMON.yellowHighlight,
  greenHighlightHover: COMMON.greenHighlight,
  pinkHighlightHover: COMMON.pinkHighlight,
  blueHighlightHover: COMMON.blueHighlight,
};

/** Columns: "standard" in default, sepia and dark, then "plus" in the same order. */
const COLORS = {
  bgColor: ['#FEFEFE', '#F4F2E4', '#101010', '#F6F6FB', '#F5F0E6', '#181235'],
  bgIconColor: ['#05112A', '#05112A', '#F7F9FD', '#05112A', '#05112A', '#F7F9FD'],
  textColor: ['#05112A', '#05112A', '#FEFEFE', '#171717', '#1F1E1C', '#E8E8E8'],
  tickmarkColor: ['#05112A', '#05112A', '#FEFEFE', '#05112A', '#05112A', '#FEFEFE'],
  listDividerColor: ['#E8EEFA', '#05112A', '#FEFEFE', '#D3D1E2', '#CAC6BE', '#524D68'],
  activeOptionBgColor: ['#F7F9FD', '#EDEBDF', '#2A2A2E', '#F7F9FD', '#EDEBDF', '#18132f'],
  closeIconColor: ['#333333', '#05112A', '#FEFEFE', '#0D004D', '#05112A', '#FEFEFE'],
  customizeMenuTextColor: ['#333333', '#05112A', '#FEFEFE', '#333333', '#05112A', '#FEFEFE'],
  switchCheckBg: ['#05112A', '#1D1B19', '#F7F9FD', '#512EAB', '#512EAB', '#F7F9FD'],
  switchUnCheckBg: ['#F7F9FD', '#F5F0E6', '#2A2A2E', '#FFFFFF', '#FEFEFE', '#2f2949'],
  switchCheck: ['#F7F9FD', '#F5F0E6', '#161C29', '#F7F9FD', '#F7F9FD', '#512EAB'],
  switchUnCheck: ['#05112A', '#6D0176', '#FFFFFF', '#512EAB', '#6C6762', '#C1BFFF'],
  switchBorderColor: ['#020917', '#020917', '#DDE3EE', '#512EAB', '#512EAB', '#DDE3EE'],
  menuActiveBgColor: ['#F7F9FD', '#EDEBDF', '#1C1C1E', '#F7F9FD', '#EDEBDF', '#1C1C1E'],
  menuIconColor: ['#1C222E', '#05112A', '#FEFEFE', '#1C222E', '#05112A', '#FEFEFE'],
  bgTooltip: ['#05112A', '#05112A', '#E8EEFA', '#05112A', '#05112A', '#E8EEFA'],
  tooltipTextColor: ['#F7F9FD', '#F7F9FD', '#333333', '#F7F9FD', '#F7F9FD', '#333333'],
  tooltipIconColor: ['#323232', '#323232', '#F7F9FD', '#323232', '#323232', '#F7F9FD'],
} as const;

/**
 * Derived from the rows, so a new row becomes part of `ThemeProps` by itself.
 */
type ColorName = keyof typeof COLORS;

/** Colours, fonts and sizes of the study tools' popups. */
export interface ThemeProps extends Readonly<typeof COMMON & typeof LIGHT & Record<ColorName, string>> {
  /** Ground of the customize dialog, where it differs from `bgColor`. */
  readonly popupBg?: string;
  /** Check mark of the switches. */
  readonly settingsSubTextColor?: string;
}

/**
 * `findThemeProps` checks names against the table's own keys and falls back to `plus` for an
 * unknown or missing one.
 */
export type MasterTheme = 'standard' | 'plus' | 'brisel';

/**
 * These calls run while the module loads. The function is hoisted but the constants that it reads
 * are not, so they must stay above.
 */
const STANDARD = createThemes(0);
const PLUS = createThemes(3);

/**
 * `plus` and `brisel` share one object, so they can't differ until `brisel` gets its own.
 */
export const ThemePropsTable: Readonly<Record<MasterTheme, Readonly<Record<Theme, ThemeProps>>>> = {
  standard: STANDARD,
  plus: PLUS,
  brisel: PLUS,
};

/**
 * `first` is the column where a master theme begins; the types 0 or 3 and 0 to 2 keep the sum
 * within the six columns.
 */
function createThemes(first: 0 | 3): Record<Theme, ThemeProps> {
  const createTheme = (column: 0 | 1 | 2): ThemeProps => {
    // For the dark theme of `plus` the index is 3 + 2 = 5, which makes `bgColor` #181235.
    const colors = Object.entries(COLORS).map(([name, values]) => [name, values[first + column]]);
    const lines = column === 2 ? DARK : LIGHT;
    return { ...COMMON, ...lines, ...(Object.fromEntries(colors) as Record<ColorName, string>) };
  };
  return { default: createTheme(0), sepia: createTheme(1), dark: createTheme(2) };
}
