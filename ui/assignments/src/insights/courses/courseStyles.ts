import { makeStyles } from 'tss-react/mui';

import { commonStyleHelpers } from '../../foundation/styles/commonStyleHelpers.ts';
import { rem, tokens } from '../../foundation/styles/tokens.ts';

const { secondaryButton, focusVisible } = commonStyleHelpers();

const title = {
  margin: 0,
  overflowWrap: 'anywhere' as const,
  fontFamily: tokens.fontFamilyPlusSans,
  fontWeight: tokens.fontWeight500,
  lineHeight: 1.3,
};
const row = { display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: 8 } as const;
const small = { margin: 0, color: tokens.zambezi, fontSize: tokens.fontSize14, lineHeight: 1.5 };

/** One sheet for all cards of the header, so that a host lays its own rules over them at one place. */
export const useCourseStyles = makeStyles({ name: 'CourseHeader' })({
  header: { minWidth: 0 },
  twoColumns: {
    display: 'grid',
    gridTemplateColumns: 'repeat(auto-fit, minmax(min(100%, 24rem), 1fr))',
    gap: 16,
  },
  card: { display: 'flex', flexDirection: 'column', gap: 12, minWidth: 0, borderRadius: 16 },
  unifiedCard: { maxWidth: 390 },
  headerRow: { ...row, flexWrap: 'nowrap', alignItems: 'flex-start', '& > h2': { flex: 1 } },
  courseTitle: { ...title, minWidth: 0, fontSize: tokens.fontSize24 },
  bookTitle: { ...title, fontSize: tokens.fontSize20 },
  actions: row,
  footer: { ...row, justifyContent: 'space-between', marginTop: 'auto' },
  menu: { marginInlineStart: 'auto' },
  metaData: { ...row, columnGap: 32, margin: 0, '& dd': { margin: 0, fontWeight: tokens.fontWeight600 } },
  badge: {
    padding: '2px 8px',
    borderRadius: 4,
    background: tokens.nameLabelBgColor,
    color: tokens.timeIconColor,
    fontSize: tokens.fontSize12,
    fontWeight: tokens.fontWeight600,
  },
  small,
  schedule: { ...small, display: 'grid', gap: 4, '& ul': { margin: 0, padding: 0, listStyle: 'none' } },
  time: { marginInlineStart: 8, color: tokens.color_text_primary, fontWeight: tokens.fontWeight600 },
  instructor: { ...row, flexWrap: 'nowrap', minWidth: 0, fontWeight: tokens.fontWeight500 },
  avatar: {
    width: rem(32),
    height: rem(32),
    background: tokens.amethystLightColor,
    color: tokens.navyColor,
    fontSize: tokens.fontSize12,
    fontWeight: tokens.fontWeight600,
  },
  bookCard: { flexDirection: 'row', [tokens['md-sm-maxwidth']]: { flexDirection: 'column' } },
  details: { display: 'flex', flex: 1, flexDirection: 'column', gap: 8, minWidth: 0 },
  cover: { position: 'relative', flex: 'none', width: rem(132), height: rem(176) },
  coverImage: { width: '100%', height: '100%', borderRadius: 8, objectFit: 'cover' },
  infoOverCover: { position: 'absolute', top: 4, insetInlineEnd: 4, '& button': { background: '#ffffffd9' } },
  iconButton: { ...focusVisible, color: tokens.navyColor },
  activeButton: { background: tokens.iconActiveBgColor },
  textButton: { minHeight: rem(40), color: tokens.navyColor, textTransform: 'none' },
  secondaryButton: {
    ...secondaryButton,
    padding: '8px 16px',
    color: tokens.navyColor,
    fontSize: tokens.fontSize14,
    lineHeight: tokens.lineHeight22,
    textTransform: 'none',
  },
  hotspot: { '& .MuiBadge-badge': { background: tokens.accentHotspotColor } },
  goToPage: { ...row, '& input': { width: rem(72), padding: '8px 12px' } },
  dividedEntry: { borderBottom: `1px solid ${tokens.menuListDividerColor}` },
});

export type CourseClasses = Partial<ReturnType<typeof useCourseStyles>['classes']>;
