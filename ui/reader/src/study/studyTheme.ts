import { type ThemeProps, ThemePropsTable } from '@velmora/annotations/study-options';
import { displayFace, type ReaderThemeName, textFace } from '@velmora/framework/theme';

const PALETTE = '--velmora-palette';

const FONTS: Partial<ThemeProps> = {
  fontFamily: textFace,
  fontFamilyOpenSans: textFace,
  fontFamilyTTCommons: displayFace,
  fontSize: 15,
};

/** Controls look as everywhere in the application. */
const CONTROLS: Partial<ThemeProps> = {
  focusRingColor: `var(${PALETTE}-primary-main)`,
  introTextBgColor: `var(${PALETTE}-marker-main)`,
  introTexColor: `var(${PALETTE}-marker-contrastText)`,
  switchBorderColor: `var(${PALETTE}-primary-main)`,
  switchCheckBg: `var(${PALETTE}-primary-main)`,
  switchCheck: `var(${PALETTE}-primary-contrastText)`,
  settingsSubTextColor: `var(${PALETTE}-primary-main)`,
  switchUnCheck: `var(${PALETTE}-primary-main)`,
  switchUnCheckBg: 'transparent',
};

const SURFACES: Partial<ThemeProps> = {
  bgColor: `var(${PALETTE}-surface-raised)`,
  textColor: `var(${PALETTE}-text-primary)`,
  customizeMenuTextColor: `var(${PALETTE}-text-primary)`,
  bgIconColor: `var(${PALETTE}-secondary-main)`,
  closeIconColor: `var(${PALETTE}-secondary-main)`,
  tickmarkColor: `var(${PALETTE}-text-primary)`,
  listDividerColor: `var(${PALETTE}-divider)`,
  activeOptionBgColor: `var(${PALETTE}-action-hover)`,
  menuActiveBgColor: `var(${PALETTE}-action-hover)`,
};

/** The study tools' popups among the bars and panels of the reader. */
export function getStudyTheme(theme: ReaderThemeName): ThemeProps {
  return { ...ThemePropsTable.plus[theme], ...FONTS, ...CONTROLS, ...SURFACES };
}
