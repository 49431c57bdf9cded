import { NARROW_HERO } from '../heroRoom.tsx';

const PANEL = {
  boxSizing: 'border-box',
  display: 'flex',
  flexDirection: 'column',
  minHeight: 0,
  padding: { xs: 2.5, lg: 3 },
} as const;

/** What the hero is about. */
export const LEAD_PANEL = {
  ...PANEL,
  flex: 'none',
  width: { xs: '21.5rem', lg: '25rem' },
  bgcolor: 'surface.tinted',
  [NARROW_HERO]: { width: 'auto' },
} as const;

/** A list that scrolls in what room there is. */
export const LIST_PANEL = { ...PANEL, flex: 1, minWidth: 0, paddingInlineEnd: 1, paddingBottom: 1 } as const;

export const SIDE_PANEL = {
  ...PANEL,
  flex: 'none',
  width: { xs: '18.5rem', lg: '24rem' },
  borderInlineStart: '1px solid var(--velmora-palette-divider)',
  [NARROW_HERO]: { width: 'auto', border: 0 },
} as const;
